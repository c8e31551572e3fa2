// Checks that the player can't tell a disguised monster from coins until the hero touches it.
#include "board/board.h"
#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "play.h"
#include "rules/actions/actions.h"
#include "screens/taps.h"

#include <gtest/gtest.h>

namespace {

constexpr GridPoint there = {5, 3};

class Disguise : public testing::TestWithParam<const char*> {
protected:
    void Meet(const char* thing) {
        GameState = {};
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = false;
        InPlay.hero.heroClass = HeroKinds::Ranger; // strikes from afar
        OpenDrawnLevel({".......", "@...x..", ".......", "b......"}, {{'x', thing}, {'b', "blob 9"}});
        play.Open(GetParam());
        play.Do("wait 65\nuncover\nwait 200");
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = 500;
    }
    void Press() { play.Do("tap " + PlaceOnScreen(there) + "\nwait 5"); }
    static Ref<GameObject> Figure(GridPoint cell) {
        return Board::Instance->figures.Of(*InPlay.MonsterAt(cell)).body;
    }
    Play play{""};
};

TEST_P(Disguise, IsKeptUntilTheHeroTouchesTheMonster) {
    std::string seen[2];
    for (const bool isMonster : {false, true}) {
        Meet(isMonster ? "hoard 8" : "coin-pile");
        if (InPlay.Rules().diceFights) {
            InPlay.hero.action = Actions::Calm;
            InPlay.hero.armedPlace = Actions::Slot;
        }
        Press();
        for (const Ref<GameObject>& marker : FindObjectsWithTag("PathMarker"))
            seen[isMonster] += marker->Name() + ToText(marker->transform.Position().x) + " ";
        if (StatusPanel::Instance->IsInSight("hud/aim-notice")) seen[isMonster] += "aims";
    }
    EXPECT_EQ(seen[0], seen[1]);
    EXPECT_FALSE(Figure(there)->IsActive());
    const Color strength =
        Figure(there)->transform.FindChild("Strength")->GetComponent<KitSprite>()->GetColor();
    const int tier = InPlay.Rules().monstersMove ? InPlay.MonsterAt(there)->tier : 0;
    EXPECT_EQ(strength, TierColours[tier]) << "it is seen with a lamp";
    InPlay.hero.armedPlace = Actions::Nowhere;
    Press();
    play.Frames(100);
    EXPECT_TRUE(InPlay.fight.on);
    EXPECT_TRUE(Figure(InPlay.foe.cell)->IsActive());
}

INSTANTIATE_TEST_SUITE_P(Boards, Disguise, testing::Values("PuzzleBoard", "JourneyBoard"));

} // namespace
