#include "hud/panel/cell_inspector.h"

#include "data/levels/choice_records.h"
#include "data/state/board_view_state.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "data/tables/balance.h"
#include "data/tables/look_names.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "hud/info_card.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/fight/blows.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/turn/turn.h"
#include "ui/fitting_text.h"
#include "ui/scene_parts.h"

MODULE(CellInspector).field("previewAnchor", &CellInspector::previewAnchor);

namespace {

using namespace ItemKinds;

Piece VisiblePiece(GridPoint cell) {
    return InPlay.cells.covered[cell] ? Piece() : PieceAt(cell);
}

List<int> PotionNumbers(const Array<int, 10>& amounts) {
    const int amount = amounts[InPlay.worldInPlay - 1];
    return {amount, PercentUp(static_cast<float>(amount), 20)};
}

Ref<Prefab> CardOf(int item) {
    const bool raises = item == Strength || item == Armour;
    return Resources::Load<Prefab>("hud/" + NameOfThing(item) + "-preview" +
                                   (raises ? PathEndings::Points(InPlay) : ""));
}

List<int> NumbersOfTrap(const ThingUse& use) {
    if (use.kind == Curse) return {10 * use.harm.attackSteps};
    return {use.harm.health, use.harm.eachTurn};
}

// Empty: the key is not an ailment.
List<int> NumbersOfAilment(const std::string& key) {
    if (key == "Weakened") return {10 * StepsOfWeakening(InPlay) * InPlay.hero.weakenings};
    if (key == "Poisoned") return {PoisonDose(InPlay), InPlay.hero.poisonTurns};
    if (key == "Burning") return {BurnLoss(InPlay, false), InPlay.hero.burnTurns};
    return {};
}

// False for hidden items and for traps that the hero sees without knowing what they do.
bool HasCard(const Thing& item) {
    return !item.IsNothing() && !IsHidden(InPlay, item) &&
           (!IsTrap(item.kind) || SeesTrap(InPlay, item.kind));
}

// `ground` is `wall` or one of Terrains.
constexpr int wall = 0;
Ref<Prefab> CardOfGround(int ground) {
    return Resources::Load<Prefab>("hud/" + NameOfGround(InPlay, ground, TileWorld(InPlay)) + "-preview");
}

} // namespace

Ref<GameObject> CellInspector::Show(const Ref<Prefab>& prefab) {
    Clear();
    shownPrefab = prefab;
    return preview = panel.Place(prefab, previewAnchor);
}

Ref<InfoCard> CellInspector::ShowCard(const Ref<Prefab>& prefab, const List<int>& numbers) {
    if (!preview || prefab != shownPrefab || numbers != shownNumbers) {
        Show(prefab)->GetComponent<InfoCard>()->Fill(numbers);
        shownNumbers = numbers;
    }
    return preview->GetComponent<InfoCard>();
}

void CellInspector::Clear() {
    DestroyNow(preview);
    preview = nullptr;
    shownPrefab = nullptr;
    shown = {};
    shownDetail.clear();
}

void CellInspector::Inspect() {
    Inspect(ViewState.pointedAt);
}

void CellInspector::Update() {
    if (Time::FrameNumber() - toldFrame > 1) ComeBackToFight();
    if (shown == GridPoint()) return;
    const bool hasChanged = judgedHero != InPlay.hero || judgedMonsters != InPlay.monsters;
    // The cost of breaking a wall changes while the skill is ready.
    const bool changesWall = shownSolid != InPlay.cells.solid[shown] || (shownSolid && hasChanged);
    if (changesWall || shownPiece != VisiblePiece(shown)) Inspect(shown);
    if (isJudged && !hasChanged) return;
    isJudged = true;
    judgedHero = InPlay.hero;
    judgedMonsters = InPlay.monsters;
    const Ref<InfoCard> card = preview ? preview->GetComponent<InfoCard>() : nullptr;
    if (card && card->warning)
        ::Show(card->warning, WouldKillHero(InPlay, shown) || BlowCouldKillHero(InPlay, shown));
}

void CellInspector::Inspect(GridPoint cell) {
    if (InPlay.fight.on) return;
    ShowCell(cell);
    shown = cell;
    shownDetail.clear();
    shownPiece = VisiblePiece(cell);
    shownSolid = InPlay.cells.solid[cell];
    isJudged = false;
}

void CellInspector::ShowCell(GridPoint cell) {
    if (InPlay.cells.covered[cell]) return Clear();
    const Thing& item = InPlay.cells.things[cell];

    if (const Monster* monster = InPlay.MonsterAt(cell)) {
        if (!IsInDisguise(InPlay, *monster)) {
            panel.monster.Show(*MeasureFoe(InPlay, cell));
        } else if (monster->kind == MonsterKinds::WallFace) {
            ShowWall(cell);
        } else {
            ShowCard(CardOf(Coins));
        }
    } else if (InPlay.cells.solid[cell]) {
        ShowWall(cell);
    } else if (HasCard(item)) {
        ShowItem(item);
    } else if (const int ground = InPlay.cells.terrain[cell]) {
        ShowCard(CardOfGround(ground), ground == Terrains::BurningGround
                                           ? List<int>{BurnLoss(InPlay, true), BurnLoss(InPlay, false)}
                                           : List<int>{});
    } else {
        Clear();
    }
}

void CellInspector::ShowWall(GridPoint cell) {
    const Ref<KitTextLabel> words = ShowCard(CardOfGround(wall))->labels[0];
    if (InPlay.hero.breakArmed || Actions::Armed(InPlay) == Actions::Break)
        return Write(words, "Breaking it costs no health");
    const int loss = BreakLoss(InPlay);
    const float left = HealthLeftAt(InPlay, cell).value_or(0);
    const bool newCellsHeal = left > InPlay.hero.health - static_cast<float>(loss);
    Write(words, "Breaking it costs " + ToText(loss) + " health" +
                     (left > 0 && newCellsHeal ? ", but new cells heal you" : "") +
                     (left > 0 ? ".\nYou will have " + ToText(CeilToInt(left)) + " left" : ""));
}

List<int> CellInspector::NumbersOfItem(int kind) {
    switch (kind) {
    case HealPotion: return PotionNumbers(BalanceOf(InPlay).healPotionAmount);
    case EnergyPotion: return PotionNumbers(BalanceOf(InPlay).energyPotionAmount);
    case Curse:
    case Spikes:
    case Poison: {
        Game trial = InPlay;
        return NumbersOfTrap(UseThing(trial, trial.hero.cell, kind));
    }
    default: return {};
    }
}

void CellInspector::ShowItem(const Thing& item) {
    const int kind = item.kind;
    if (kind == Ability) return ShowBook();
    if (kind == HealPotion) return ShowDetail("HealPotions");
    if (kind == EnergyPotion) return ShowDetail("EnergyPotions");
    if (IsForBag(kind)) {
        const HeldItem thing = ThingOnBoard(InPlay, kind, item.number);
        ShowThing(thing, WordsAbout(thing) + (thing.IsWearable() && !MayWear(InPlay, thing)
                                                  ? "\nNot for a " + InPlay.hero.ClassName()
                                                  : ""));
    } else if (IsTalker(kind)) {
        const std::string look = ChoiceLook(InPlay, kind, item.number);
        const Ref<InfoCard> card = ShowCard(CardOf(kind));
        card->picture->SetSpriteId(card->picture->GetSpriteIdByName(look));
        const std::string name = NameInTexts(InPlay, look);
        Write(card->title, name.empty() ? NameOfLook(look) : name);
    } else {
        ShowKind(kind);
    }
}

void CellInspector::ShowKind(int kind) {
    ShowCardOf(kind, NumbersOfItem(kind));
}

void CellInspector::ShowTrap(const ThingUse& use) {
    ShowCardOf(use.kind, NumbersOfTrap(use));
}

void CellInspector::ShowCardOf(int kind, const List<int>& numbers) {
    if (kind == Poison && numbers[0] == 0) // the hero already has a poison that is as strong
        ShowCard(Resources::Load<Prefab>("hud/poison-more-preview"), {numbers[1]});
    else
        ShowCard(CardOf(kind), numbers);
}

void CellInspector::ShowThing(const HeldItem& thing, const std::string& words) {
    shownDetail.clear();
    constexpr Vector2 room = {190, 130};
    const Ref<InfoCard> card = ShowCard(Resources::Load<Prefab>("details/Thing"));
    ::ShowThing(thing, card->picture);
    WriteWithin(146, card->title, NameOf(thing));
    if (card->labels[0]->GetText() != words) WriteInside(room, card->labels[0], words);
}

void CellInspector::ShowWorn(int slot) {
    const std::optional<HeldItem> worn = WornThing(InPlay, slot);
    if (!worn) return Clear();
    const int place = Actions::FirstWorn + slot;
    const char* whyNot = Actions::WhyNot(InPlay, place);
    const int victories = 3 - InPlay.hero.wornCharges[slot]; // until it is charged
    ShowThing(*worn, WordsAbout(*worn) + (worn->cursed                                  ? "\nCursed!"
                                          : Actions::At(InPlay, place) == Actions::None ? ""
                                          : victories > 0 ? "\nReady after " + ToText(victories) + " more"
                                          : whyNot        ? std::string("\n") + whyNot
                                                          : "\nReady: press it, or " + ToText(slot + 7)));
}

void CellInspector::ShowSkill(int skill) {
    const int cost = EnergyFor(InPlay, skill);
    if (skill != StrikeSkill)
        return void(ShowCard(Resources::Load<Prefab>("hud/skill-preview-" + ToText(skill + 1)), {cost}));
    const int resisting = InPlay.Rules().strikeResistKind;
    ShowCard(Resources::Load<Prefab>("hud/strike-preview-" + ToText(resisting)),
             {StrikeDamage(InPlay), StrikeDamage(InPlay, resisting), cost});
}

// A book teaches the next of three skills. On some boards, further books make Strike stronger.
void CellInspector::ShowBook() {
    if (InPlay.hero.energySkills <= StrikeSkill) return ShowSkill(InPlay.hero.energySkills);
    ShowCard(Resources::Load<Prefab>(panel.hooks->rules.strikeGrowsWithAbilities ? "hud/book-more-preview"
                                                                                 : "hud/book-known-preview"));
}

void CellInspector::ShowAction(int place) {
    const int action = Actions::At(InPlay, place), charge = Actions::ChargeOf(InPlay, place);
    const char* whyNot = Actions::WhyNot(InPlay, place);
    const bool found = place == Actions::Slot;
    const std::string now = charge < 100 ? ToText(charge) + "% charged, more with each victory. Then: "
                            : whyNot     ? whyNot + std::string(found ? ".\nOne use: " : ".\nLater: ")
                                         : (found ? "One use: " : "Ready: ");
    const std::string words =
        action == Actions::None ? "None yet: dice and scrolls bring some" : now + WordsAboutAction(action);
    const Ref<InfoCard> card = ShowCard(Resources::Load<Prefab>("details/Thing"), {place, action});
    if (card->labels[0]->GetText() == words) return;
    card->picture->SetSpriteAndCollection("actions", "action-" + (action > 0 ? ToText(action) : "none"));
    Write(card->title, action != Actions::None ? NameOfAction(action) : "Found action");
    Write(card->labels[0], words);
}

// The monster's card is needed in a fight. So a notice tells what an action does, and the card of an ailment
// is shown only while the pointer is on its sign.
void CellInspector::ShowPointed(const std::string& key) {
    const int frame = Time::FrameNumber();
    const bool isNew = key != told || frame - toldFrame > 1;
    told = key;
    toldFrame = frame;
    if (!panel.hooks->FightActive() || !NumbersOfAilment(key).empty()) return ShowDetail(key);
    const int number = key.back() - '0';
    const int place = key.starts_with("Action") ? number
                      : key.starts_with("Worn") ? Actions::FirstWorn + number - 1
                                                : Actions::Nowhere;
    const int action = Actions::At(InPlay, place);
    if (!isNew || action == Actions::None) return;
    const char* whyNot = Actions::WhyNot(InPlay, place);
    panel.ShowNotice("hud/action-told-notice",
                     (whyNot ? whyNot + std::string(". ") : "") + NameOfAction(action) + ": " +
                         WordsAboutAction(action),
                     [place, whyNot] { return Actions::WhyNot(InPlay, place) == whyNot; });
}

void CellInspector::ComeBackToFight() {
    if (InPlay.fight.on && !shownDetail.empty()) panel.monster.Show(InPlay.foe);
}

void CellInspector::ShowDetail(const std::string& key) {
    if (key.starts_with("Skill")) {
        ShowSkill(key.back() - '1');
    } else if (key.starts_with("Action")) {
        ShowAction(key.back() - '0');
    } else if (key.starts_with("Worn")) {
        ShowWorn(key.back() - '1');
    } else if (key == "HealPotions") {
        ShowCard(CardOf(HealPotion), NumbersOfItem(HealPotion));
    } else if (key == "EnergyPotions") {
        ShowCard(CardOf(EnergyPotion), NumbersOfItem(EnergyPotion));
    } else if (key == "HealItem") {
        ShowCard(Resources::Load<Prefab>("hud/revive-item-preview"));
    } else {
        ShowCard(Resources::Load<Prefab>("details/" + key), NumbersOfAilment(key));
    }
    shown = {};
    shownDetail = key;
}

void CellInspector::RefreshDetail() {
    if (shownDetail.empty()) return;
    const std::string key = shownDetail;
    const List<int> ailment = NumbersOfAilment(key);
    if (!ailment.empty() && ailment.back() == 0) return InPlay.fight.on ? ComeBackToFight() : Clear();
    ShowDetail(key);
}
