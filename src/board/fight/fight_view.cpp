#include "board/fight/fight_view.h"

#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_settings.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "rules/turn/turn.h"
#include "ui/fitting_text.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

RECORD(FightSide)
    .field("portrait", &FightSide::portrait)
    .field("gauge", &FightSide::gauge)
    .field("health", &FightSide::health)
    .field("loss", &FightSide::loss)
    .field("firstDie", &FightSide::firstDie)
    .field("secondDie", &FightSide::secondDie)
    .field("blow", &FightSide::blow)
    .field("formula", &FightSide::formula);

MODULE(FightView)
    .field("panel", &FightView::panel)
    .field("hero", &FightView::hero)
    .field("monster", &FightView::monster)
    .field("note", &FightView::note)
    .field("lowPlace", &FightView::lowPlace)
    .field("highPlace", &FightView::highPlace)
    .field("caption", &FightView::caption)
    .field("hint", &FightView::hint);

namespace {

constexpr Color lost = {1, 0.5f, 0.53f}, gained = {0.71f, 0.85f, 0.29f};
constexpr float panelHeight = 172, halfWidth = 350, noteHeight = 26;
constexpr const char *nextBlow = "Press the board, or Space, for the next blow",
                     *beatenFirst = "Beaten before it could strike back";

void WriteFace(const Ref<KitTextLabel>& label, const DieFace& face) {
    Write(label, face.name + std::string("\n") + face.words);
}

void WriteChange(const Ref<KitTextLabel>& label, int change) {
    label->SetColor(change < 0 ? lost : gained);
    Write(label, change == 0 ? "" : ToSignedText(change));
}

std::string NoteOn(const BlowEffects& effects) {
    std::string note;
    if (effects.warded) note += "Your ward held and is used up. ";
    if (effects.weakens && effects.poisons) return note + "Its first blow weakens and poisons you. ";
    if (effects.weakens) note += "Its first blow weakens you: less attack until you are cured. ";
    if (effects.poisons) note += "Its first blow poisons you: you lose health each turn. ";
    if (effects.burns) note += "Its first blow sets you on fire. ";
    return note;
}

std::string AnswerOf(const DiceTurn& turn) {
    const auto gains = [](const char* word, int amount) {
        return amount > 0 ? word + ToText(amount) : std::string();
    };
    if (!turn.monsterStrikes) return turn.victory ? "Beaten on its way to you" : "It comes closer";
    if (!turn.heroIsHit) return beatenFirst;
    return "It hits you for " + ToText(turn.taken.damage) +
           gains(turn.monsterHealed > 0 ? ", drains " : " and drains ", turn.drained) +
           gains(" and heals ", turn.monsterHealed);
}

// "attack 12 - defence 4 = 8, +20% = 10"
std::string WriteOut(const DiceBlow& blow, const std::string& bonusName) {
    std::string text = "attack " + ToText(blow.attack) + " - defence " + ToText(blow.defence);
    if (blow.bonus != 0) text += " + " + bonusName + " " + ToText(blow.bonus);
    text += " = " + ToText(blow.BeforeDice());
    if (blow.percent != 0) text += ", " + ToSignedText(blow.percent) + "%";
    if (blow.raised) return text + ", at least " + ToText(blow.damage);
    if (blow.percent == 0) return text;
    text += " = " + ToText(blow.damage);
    const bool isWhole = blow.BeforeDice() * blow.percent % 100 == 0;
    // There is no room for the rounding if the text also has a bonus.
    return isWhole || blow.bonus != 0 ? text : text + (blow.percent > 0 ? ", rounded up" : ", rounded down");
}

} // namespace

void FightView::Open(const FightBegun& begun) {
    account.Open(begun);
    CentreOnFighters();
    ::Show(panel, true);
    hero.portrait->SetSprite(board.look.portrait->sprite);
    monster.portrait->SetSprite(board.fight.monsterObject->GetComponentsInChildren<KitSprite>()[0]->sprite);
    ShowHealth();
}

// Centres the fighters in the space that the panel leaves free. Near the lower edge of the board the panel
// moves up.
void FightView::CentreOnFighters() {
    const GridPoint cell = InPlay.hero.cell;
    const int lowest = std::min(cell.y, InPlay.foe.cell.y), highest = std::max(cell.y, InPlay.foe.cell.y);
    board.view.CentreOnCell({cell.x, (lowest + highest) / 2 - 1});
    const float lowerEdge = CellSize * (static_cast<float>(lowest) - 0.5f) - ViewState.viewY;
    const bool low = lowerEdge * ZoomOfLevel(ViewState.zoom) > lowPlace + panelHeight / 2;
    if (!low) board.view.CentreOnCell({cell.x, (lowest + highest + 1) / 2 + 1});
    const Vector3 place = panel->transform.LocalPosition();
    panel->transform.SetLocalPosition({place.x, low ? lowPlace : highPlace, place.z});
    ::Show(caption, false);
    hint->transform.SetLocalPosition({0, low ? 0 : -panelHeight, 0}); // below the panel
}

void FightView::Clear(const FightSide& side) {
    for (const auto& label : {side.loss, side.firstDie, side.secondDie, side.blow, side.formula})
        Write(label, "");
}

void FightView::WriteNote(const std::string& text, const char* request) {
    told = text;
    asks = request;
    ShowNote();
}

// Ends with a warning instead of the request if the hero could die now. A potion or a cure may end the
// warning.
void FightView::ShowNote() {
    const bool isDeadly = InPlay.fight.on && BlowCouldKillHero(InPlay, InPlay.foe.cell);
    const bool isFallen = InPlay.hero.health <= 0;
    note->SetColor(isDeadly || isFallen ? lost : gained);
    WriteInside({2 * halfWidth, noteHeight}, note,
                told + (isFallen   ? "You have no health left."
                        : isDeadly ? "Its next blow could kill you!"
                                   : asks));
}

void FightView::ShowResumed() {
    Clear(hero);
    Clear(monster);
    const bool haveLanded = InPlay.fight.landed.has_value();
    WriteNote("The fight goes on where you left it. " +
                  std::string(haveLanded ? "The dice have landed. " : ""),
              haveLanded ? "" : nextBlow);
}

void FightView::Show(const BeforeThrow& turn) {
    account.Count(turn);
    ShowWithoutDice(turn.victory ? turn.venom + turn.openingStrike.damage : 0, turn.victory.has_value());
}

void FightView::Show(const SkillBlow& blow) {
    account.Count(blow);
    ShowWithoutDice(blow.damage, blow.victory.has_value());
}

void FightView::Show(const ActionBlow& blow) {
    account.Count(blow);
    ShowWithoutDice(blow.damage, blow.victory.has_value());
    if (!blow.victory) WriteNote(told, nextBlow);
}

void FightView::ShowWithoutDice(int damage, bool isWon) {
    Clear(hero);
    Clear(monster);
    if (damage > 0) WriteWithin(halfWidth, hero.blow, "You hit for " + ToText(damage));
    if (isWon) WriteWithin(halfWidth, monster.blow, beatenFirst);
    ShowChanges();
    WriteNote(account.Words());
}

void FightView::Show(const DiceTurn& turn) {
    WriteFace(hero.firstDie, turn.faces.heroFirst);
    WriteFace(hero.secondDie, turn.faces.heroSecond);
    WriteFace(monster.firstDie, turn.faces.monsterFirst);
    WriteFace(monster.secondDie, turn.faces.monsterSecond);

    WriteWithin(halfWidth, hero.blow,
                "You hit for " + ToText(turn.dealt.damage) +
                    (turn.heroHealed > 0 ? " and heal " + ToText(turn.heroHealed) : ""));
    WriteWithin(halfWidth, monster.blow, AnswerOf(turn));
    const bool formulas = Settings.showsThrow;
    const bool hasRatBonus = InPlay.foe.kind == MonsterKinds::Rat && InPlay.hero.bonuses.attackOnRats > 0;
    WriteWithin(halfWidth, hero.formula,
                formulas ? WriteOut(turn.dealt, hasRatBonus ? "extra" : "revenge") : "");
    WriteWithin(halfWidth, monster.formula, formulas && turn.heroIsHit ? WriteOut(turn.taken, "drain") : "");
    account.Count(turn.victory);
    std::string text = account.Words() + NoteOn(turn.firstBlow);
    if (turn.victory && turn.heroIsHit)
        text += "Both struck at once: it is beaten, but its blow landed, too. ";
    ShowChanges();
    WriteNote(text, text.empty() && InPlay.fight.on ? nextBlow : "");
}

void FightView::ShowChanges() {
    WriteChange(hero.loss, account.HeroChange(InPlay));
    WriteChange(monster.loss, account.MonsterChange(InPlay));
    ShowHealth();
}

void FightView::ShowHealth() {
    shownHero = InPlay.hero;
    shownFoeHealth = InPlay.foe.health;
    Gauge::Show(hero.gauge, hero.health, InPlay.hero.health, InPlay.hero.healthMax);
    Gauge::Show(monster.gauge, monster.health, static_cast<float>(InPlay.foe.health),
                static_cast<float>(InPlay.foe.healthMax));
}

// Potions, flasks and cures change the hero between two blows, while dice roll and after the last blow.
void FightView::Update() {
    if (!panel->IsActive()) return;
    if (shownHero != InPlay.hero || shownFoeHealth != InPlay.foe.health) {
        // The end of a run sets the health of a fallen hero to 0. His last loss stays as it was.
        const bool isOther = shownHero.health != InPlay.hero.health && InPlay.hero.health > 0;
        isOther ? ShowChanges() : ShowHealth();
        ShowNote();
    }
    if (board.turnReady && board.show.IsOver()) account.Begin(InPlay); // what follows is another press
}

void FightView::ShowEnd() {
    ShowHealth();
    WriteNote(told, Settings.waitsForTap ? "Press to continue" : "");
}

void FightView::Close() {
    ::Show(panel, false);
    ::Show(caption, true);
    hint->transform.SetLocalPosition({});
}
