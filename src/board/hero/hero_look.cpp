#include "board/hero/hero_look.h"

#include "board/board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"

namespace {

// As the portraits of each figure follow one another.
enum Mood { Calm, Fighting, Poisoned, Weakened, FightingPoisoned, FightingWeakened, MoodCount };

constexpr int firstPortrait = 20, firstFallen = 80;
constexpr Color poisonedTint = {0.3f, 1, 0.3f, 1}, weakenedTint = {1, 0.3f, 0.3f, 1};
constexpr float unseen = 0.5f; // to his player
constexpr Color fightColour = {0.85f, 0.07f, 0.07f, 1};

bool HasSecondFigure() {
    return GameState.HeroVoiceSuffix == FigureSuffixB;
}

// Names of his pictures end with a digit for the things he wears, if any.
std::string WornMark(bool usesGear) {
    const bool first = usesGear ? GameState.WornItemA != -1 : GameState.GearABought;
    const bool second = usesGear ? GameState.WornItemB != -1 : GameState.GearBBought;
    const bool third = usesGear ? GameState.WornItemC != -1 : GameState.GearCBought;
    constexpr const char* marks[8] = {"", "1", "2", "4", "3", "5", "6", "7"};
    return marks[first + 2 * second + 4 * third];
}

} // namespace

void HeroLook::RefreshFigure() {
    const std::string name = "hero-" + ToText(GameState.HeroClass) + (HasSecondFigure() ? "b" : "") +
                             WornMark(board.rules.UsesGear);
    Ref<KitSprite> figure = board.mover.heroFigure->GetComponent<KitSprite>();
    figure->SetSpriteId(figure->GetSpriteIdByName(name));
}

void HeroLook::RefreshPortrait() {
    if (!portrait) return;
    const int figure = 2 * GameState.HeroClass + HasSecondFigure();
    if (GameState.Health <= 0) return portrait->SetSpriteId(firstFallen + figure);
    const bool fights = GameState.Fight.On;
    const Mood mood = GameState.PoisonStackCount > 0 ? (fights ? FightingPoisoned : Poisoned)
                      : GameState.WeakenCount > 0    ? (fights ? FightingWeakened : Weakened)
                      : fights                       ? Fighting
                                                     : Calm;
    portrait->SetSpriteId(firstPortrait + MoodCount * figure + mood);
}

void HeroLook::BecomeSeen() {
    GameState.HeroUnseen = false;
    RefreshTint();
}

void HeroLook::RefreshTint() {
    if (!board.mover.heroFigure) return;
    Color tint = GameState.PoisonStackCount > 0 ? poisonedTint
                 : GameState.WeakenCount > 0    ? weakenedTint
                                                : Color::White;
    if (GameState.HeroUnseen) tint.a = unseen;
    board.mover.heroFigure->GetComponent<KitSprite>()->SetColor(tint);
    RefreshMark();
    RefreshPortrait();
}

void HeroLook::RefreshMark() {
    if (!fightMark) return;
    Color mark = GameState.Fight.On ? fightColour : restingMark;
    if (GameState.HeroUnseen) mark.a = 0;
    fightMark->SetColor(mark);
}
