#include "hud/panel/cell_inspector.h"

#include "data/levels/choice_records.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "hud/info_card.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag.h"
#include "rules/fight/blows.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "ui/fitting_text.h"
#include "ui/scene_parts.h"

MODULE(CellInspector).field("previewAnchor", &CellInspector::previewAnchor);

namespace {

// The cards of most items follow in the order of their kinds.
constexpr int firstItemCard = HudSlots::SkillPreview1;
constexpr int skillCards[] = {HudSlots::SkillPreview1, HudSlots::SkillPreview2, HudSlots::SkillPreview3};
constexpr int portalCards[] = {HudSlots::Portal1Preview, HudSlots::Portal2Preview, HudSlots::Portal3Preview,
                               HudSlots::Portal4Preview, HudSlots::Portal5Preview, HudSlots::Portal6Preview};

using namespace ItemKinds;
constexpr int disguisedAsCoins = 6, disguisedAsWall = 7; // monster kinds
constexpr int strike = 2;

// Some heroes have an eye for one kind of trap each, and for the two monsters that hide.
bool SeesTrap(int item) {
    const int expert = item == Curse ? 2 : item == Spikes ? 3 : 1;
    return GameState.HeroClass == expert || GameState.ClassCellsOpenToAll;
}
int DisguiseOf(int monster) {
    if (monster == disguisedAsCoins && GameState.HeroClass != 4) return HudSlots::CoinPilePreview;
    if (monster == disguisedAsWall && GameState.HeroClass != 0) return HudSlots::WallPreview;
    return -1;
}

std::string_view VisibleText(GridPoint cell) {
    return LevelData.CellCovered[cell] ? std::string_view() : LevelData.CellText[cell];
}

List<int> PotionNumbers(const Array<int, 10>& amounts) {
    const int amount = amounts[GameState.CurrentWorld - 1];
    return {amount, PercentUp(static_cast<float>(amount), 20)};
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
}

void CellInspector::Inspect() {
    Inspect(GameState.TargetCell);
}

void CellInspector::Update() {
    if (shown == GridPoint()) return;
    if (shownText != VisibleText(shown) || shownSolid != LevelData.CellSolid[shown]) {
        Inspect(shown);
    }
    const Ref<InfoCard> card = preview ? preview->GetComponent<InfoCard>() : nullptr;
    if (card && card->warning) ::Show(card->warning, IsHisEnd(panel.hooks->cells, shown));
}

void CellInspector::Inspect(GridPoint cell) {
    if (GameState.Fight.On) return;
    ShowCell(cell);
    shown = cell;
    shownText = VisibleText(cell);
    shownSolid = LevelData.CellSolid[cell];
}

void CellInspector::ShowCell(GridPoint cell) {
    if (LevelData.CellCovered[cell]) return Clear();
    const CellRecord there = ParseCell(cell);
    const auto& cards = AssetCatalog.HudPrefabs;

    if (there.Kind == CellKinds::Monster) {
        const int disguise = panel.hooks->FightActive() ? -1 : DisguiseOf(there.Value[1]);
        if (disguise == -1) {
            if (const auto foe = MeasureFoe(panel.hooks->cells, cell)) panel.monster.Show(*foe);
            return;
        }
        ShowCard(cards[disguise], disguise == HudSlots::WallPreview ? List<int>{BreakLoss()} : List<int>{});
    } else if (LevelData.CellSolid[cell]) {
        ShowCard(cards[HudSlots::WallPreview], {BreakLoss()});
    } else if (there.Kind == CellKinds::Terrain) {
        const int layer = there.Value[1];
        ShowCard(cards[HudSlots::BarrierPreview + layer - 1],
                 layer == Terrains::BurningGround ? List<int>{BurnLoss(true), BurnLoss(false)} : List<int>{});
    } else if (there.Kind == CellKinds::Item) {
        ShowItem(there);
    } else {
        Clear();
    }
}

List<int> CellInspector::NumbersOfItem(int kind) {
    const int world = GameState.CurrentWorld - 1;
    switch (kind) {
    case HealPotion: return PotionNumbers(LevelData.HealPotionAmount);
    case EnergyPotion: return PotionNumbers(LevelData.EnergyPotionAmount);
    case Curse: return {10 * StepsOfWeakening()};
    case Spikes: return {LevelData.SpikeDamage[world]};
    case Poison: return {LevelData.PoisonTrapDamage[world], LevelData.PoisonStrengthTable[3 * world]};
    default: return {};
    }
}

void CellInspector::ShowItem(const CellRecord& item) {
    const int kind = item.Value[1];
    const auto& cards = AssetCatalog.HudPrefabs;
    if (kind == Ability) return ShowSkill(std::min(GameState.AbilityTier, strike));
    if (kind == HealPotion) return ShowDetail("HealPotions");
    if (kind == EnergyPotion) return ShowDetail("EnergyPotions");
    if (kind >= Curse && kind <= Poison) {
        if (!SeesTrap(kind)) return Clear();
        ShowCard(cards[firstItemCard + kind], NumbersOfItem(kind));
    } else if (IsThing(kind)) {
        ShowThing(ThingOnBoard(kind, item.Value[2]), "");
    } else if (kind >= FirstTalker && kind <= LastTalker) {
        const std::string look = ChoiceLook(kind, item.Value[2]);
        const Ref<InfoCard> card = ShowCard(cards[HudSlots::TalkerAPreview + kind - FirstTalker]);
        card->picture->SetSpriteId(card->picture->GetSpriteIdByName(look));
        Write(card->title, AssetCatalog.LookName(look));
    } else {
        ShowCard(cards[kind == FireSource                          ? HudSlots::FireSourcePreview
                       : kind == Message                           ? HudSlots::MessageSignPreview
                       : kind >= FirstPortal && kind <= LastPortal ? portalCards[kind - FirstPortal]
                                                                   : firstItemCard + kind]);
    }
}

void CellInspector::ShowThing(const HeldItem& thing, const std::string& more) {
    constexpr Vector2 room = {194, 98};
    const Ref<InfoCard> card = ShowCard(Resources::Load<Prefab>("details/Thing"));
    card->picture->SetSpriteAndCollection("bag", PictureOf(thing));
    WriteWithin(154, card->title, NameOf(thing));
    const std::string words = WordsAbout(thing) + more;
    if (card->labels[0]->GetText() != words) WriteInside(room, card->labels[0], words);
}

void CellInspector::ShowWorn(int slot) {
    const HeldItem* worn = panel.hooks->bag.At(Bag::Places + 1 + slot);
    if (!worn) return;
    const int place = Actions::FirstWorn + slot;
    const int victories = RoundToInt(static_cast<float>(100 - Actions::ChargeOf(place)) * 3 / 100);
    ShowThing(*worn, worn->Cursed                          ? "\nCursed!"
                     : Actions::At(place) == Actions::None ? ""
                     : victories == 0                      ? "\nReady: press it"
                                                           : "\nReady after " + ToText(victories) + " more");
}

void CellInspector::ShowSkill(int skill) {
    const int cost = EnergyFor(skill);
    ShowCard(AssetCatalog.HudPrefabs[skillCards[skill]],
             skill == strike ? List<int>{StrikeDamage(panel.hooks->rules), cost} : List<int>{cost});
}

void CellInspector::ShowDetail(const std::string& key) {
    const auto& cards = AssetCatalog.HudPrefabs;
    if (key.starts_with("Skill")) return ShowSkill(key.back() - '1');
    if (key.starts_with("Worn")) return ShowWorn(key.back() - '1');
    if (key == "HealPotions") {
        ShowCard(cards[HudSlots::HealPotionPreview], NumbersOfItem(HealPotion));
    } else if (key == "EnergyPotions") {
        ShowCard(cards[HudSlots::EnergyPotionPreview], NumbersOfItem(EnergyPotion));
    } else if (key == "HealItem") {
        ShowCard(cards[HudSlots::ReviveItemPreview]);
    } else {
        List<int> numbers;
        if (key == "Weakened") {
            numbers = {10 * StepsOfWeakening() * GameState.WeakenCount};
        } else if (key == "Poisoned") {
            numbers = {PoisonDose(panel.hooks->rules), GameState.PoisonTurns};
        } else if (key == "Burning" || key == "BurningFight") {
            numbers = {BurnLoss(false), GameState.BurnTurns};
        }
        ShowCard(Resources::Load<Prefab>("details/" + key), numbers);
    }
}
