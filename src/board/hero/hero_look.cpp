#include "board/hero/hero_look.h"

#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "rules/bag/finds.h"

namespace {

// Each figure has its portraits in this order.
enum Mood { Calm, Fighting, Poisoned, Weakened, FightingPoisoned, FightingWeakened, MoodCount };

constexpr int firstPortrait = 20, firstFallen = 80;
constexpr Color poisonedTint = {0.3f, 1, 0.3f, 1}, weakenedTint = {1, 0.3f, 0.3f, 1};
constexpr float unseen = 0.5f; // opacity of a hero whom the monsters can't see
constexpr Color fightColour = {0.85f, 0.07f, 0.07f, 1};

bool HasSecondFigure() {
    return InPlay.hero.figure == FigureSuffixB;
}

// The names of the hero's pictures end with a digit for the items he wears, if any.
std::string WornMark() {
    constexpr const char* marks[8] = {"", "1", "2", "4", "3", "5", "6", "7"};
    int mark = 0;
    for (int slot = 0; slot < 3; ++slot) mark += WornThing(InPlay, slot) ? 1 << slot : 0;
    return marks[mark];
}

} // namespace

void HeroLook::RefreshFigure() {
    const std::string name =
        "hero-" + ToText(InPlay.hero.heroClass) + (HasSecondFigure() ? "b" : "") + WornMark();
    Ref<KitSprite> figure = board.mover.heroFigure->GetComponent<KitSprite>();
    figure->SetSpriteId(figure->GetSpriteIdByName(name));
}

void HeroLook::RefreshPortrait() {
    if (!portrait) return;
    const int figure = 2 * InPlay.hero.heroClass + HasSecondFigure();
    if (InPlay.hero.health <= 0) return portrait->SetSpriteId(firstFallen + figure);
    const bool fights = InPlay.fight.on;
    const Mood mood = InPlay.hero.poisonDoses > 0  ? (fights ? FightingPoisoned : Poisoned)
                      : InPlay.hero.weakenings > 0 ? (fights ? FightingWeakened : Weakened)
                      : fights                     ? Fighting
                                                   : Calm;
    portrait->SetSpriteId(firstPortrait + MoodCount * figure + mood);
}

void HeroLook::RefreshTint() {
    if (!board.mover.heroFigure) return;
    Color tint = InPlay.hero.poisonDoses > 0  ? poisonedTint
                 : InPlay.hero.weakenings > 0 ? weakenedTint
                                              : Color::White;
    if (InPlay.hero.unseen) tint.a = unseen;
    board.mover.heroFigure->GetComponent<KitSprite>()->SetColor(tint);
    RefreshMark();
    RefreshPortrait();
}

void HeroLook::RefreshMark() {
    if (!fightMark) return;
    Color mark = InPlay.fight.on ? fightColour : restingMark;
    if (InPlay.hero.unseen) mark.a = 0;
    fightMark->SetColor(mark);
}
