#include "board/first_hints.h"

#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_progress.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(FirstHints)
    .field("picture", &FirstHints::picture)
    .field("words", &FirstHints::words)
    .field("otherWords", &FirstHints::otherWords);

namespace {

bool Sees(const auto& isMeant) {
    for (GridPoint cell = {1, 1}; cell.x < InPlay.level.width; ++cell.x) {
        for (cell.y = 1; cell.y < InPlay.level.height; ++cell.y) {
            if (!InPlay.cells.covered[cell] && isMeant(PieceAt(cell))) return true;
        }
    }
    return false;
}

template<int Kind> bool SeesItem() {
    return Sees([](const Piece& piece) { return piece.IsItem() && piece.kind == Kind; });
}

int UsableAbility() {
    if (InPlay.hero.armedPlace != Actions::Nowhere) return Actions::Nowhere;
    for (int place = Actions::FirstAbility; place <= Actions::LastAbility; ++place) {
        if (!Actions::WhyNot(InPlay, place)) return place;
    }
    return Actions::Nowhere;
}

bool IsBesideWall() {
    if (InPlay.fight.on) return false;
    for (const GridPoint step : {GridPoint{0, 1}, {0, -1}, {1, 0}, {-1, 0}}) {
        const GridPoint cell = InPlay.hero.cell + step;
        if (InPlay.cells.solid[cell] && !InPlay.cells.covered[cell]) return true;
    }
    return false;
}

bool SeesBoss(int lowestLevel = 0) {
    return std::ranges::any_of(InPlay.monsters, [=](const Monster& monster) {
        return monster.isBoss && monster.level >= lowestLevel && !InPlay.cells.covered[monster.cell];
    });
}

struct Hint {
    const char* collection; // null: shows the ability that is ready now; {key} stands for its key
    const char* picture;
    const char* words;
    bool (*isMet)();
};
constexpr int urgentHints = 2; // the first ones can't wait: the next step may be the mistake
constexpr Hint hints[] = {
    {"pictures", "crown", "The boss is stronger than you: its number is higher. Beat weaker monsters first.",
     [] { return !InPlay.fight.on && SeesBoss(InPlay.hero.level + 1); }},
    {"tiles", "wall-1-full", "A wall! Walk into it, and it breaks at once, but that costs a lot of health.",
     IsBesideWall},
    {nullptr, nullptr, "{key} works in a fight, too: press it before your next blow.",
     [] { return InPlay.fight.on && UsableAbility() != Actions::Nowhere; }},
    {"items", "heal-potion", "A red potion! Press it below when you are hurt: it heals most between fights.",
     [] { return InPlay.hero.healPotions > 0; }},
    {"items", "attack-bonus", "A sword! Step on it, and your blows are heavier until the board is won.",
     SeesItem<ItemKinds::Strength>},
    {"items", "defence-bonus", "A shield! Step on it, and their blows are lighter until the board is won.",
     SeesItem<ItemKinds::Armour>},
    {nullptr, nullptr,
     "[Q], [E] and [R] below are your abilities. To read what one does, point at it, "
     "or hold a finger on it and slide off.",
     [] {
         return !InPlay.fight.on && UsableAbility() != Actions::Nowhere &&
                Sees([](const Piece& piece) { return piece.IsMonster(); });
     }},
    {"icons", "save",
     "The boss! Save first: F5, or the disk with the number of saves left. A defeat then leads back there.",
     [] { return !InPlay.fight.on && SeesBoss(); }},
};
constexpr int saveHint = std::size(hints) - 1;
constexpr float secondsToRead = 5, secondsInSight = 15;

} // namespace

void FirstHints::Start() {
    const bool first =
        ToOpen.origin == PlayModes::Course && !InPlay.hard && Progress.levelsReached[Courses::Journey] <= 1;
    if (!first) gameObject->SetActive(false);
    ShowParts();
}

// Hides the hint while a panel is open, or a notice is shown in the same strip.
bool FirstHints::ShowParts() {
    const bool isShown = current >= 0 && !Panels::AnyOpen() && !StatusPanel::Instance->notices.IsAnyInSight();
    picture->gameObject->SetActive(isShown);
    words->gameObject->SetActive(isShown);
    otherWords->SetActive(!isShown);
    return isShown;
}

void FirstHints::ShowHint(const char* collection, const char* name, std::string text) {
    if (collection) {
        picture->SetSpriteAndCollection(collection, name);
    } else {
        const int place = UsableAbility();
        constexpr const char* keys[] = {"[Q]", "[E]", "[R]"};
        picture->SetSpriteAndCollection("actions", "action-" + ToText(Actions::At(InPlay, place)));
        text = Replaced(text, "{key}", keys[place - Actions::FirstAbility]);
    }
    Write(words, Input::WithPrintedKeys(text));
}

bool FirstHints::IsMet(int hint) const {
    return hints[hint].isMet() && (hint != saveHint || InPlay.savesLeft == savesBeforeBoss);
}

void FirstHints::Update() {
    if (!SeesBoss()) savesBeforeBoss = InPlay.savesLeft;
    if (ShowParts()) inSight += Time::FrameSeconds();
    if (Panels::AnyOpen()) return;
    const bool isBeingRead = current >= 0 && inSight < secondsToRead;
    for (int i = 0; i < static_cast<int>(std::size(hints)); ++i) {
        const Hint& hint = hints[i];
        if (isBeingRead && i >= std::min(current, urgentHints)) return;
        if ((told >> i & 1) || !IsMet(i)) continue;
        if (isBeingRead) told &= ~(1u << current); // comes again
        told |= 1u << i;
        current = i;
        inSight = 0;
        return ShowHint(hint.collection, hint.picture, hint.words);
    }
    if (current >= 0 && (inSight >= secondsInSight || !IsMet(current))) current = -1;
}
