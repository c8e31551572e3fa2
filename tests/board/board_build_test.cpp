#include "board/board.h"
#include "board/board_play.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/balance.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/world.h"
#include "hud/panel/status_panel.h"
#include "rules/cells/way.h"

namespace {

// A board of any kind that can only be built and uncovered.
class BareBoard : public Board {
public:
    using Board::Board;
    void LoadBoard() override {
        OpenLevel(InPlay, ToOpen.levelText);
        CoverBoard(InPlay);
    }
    void OpenNextLevel() override {}
};
template<const RuleSet& Rules> struct Bare : BareBoard {
    Bare() : BareBoard(Rules) {}
};
using BarePuzzle = Bare<PuzzleRules>;
using BareJourney = Bare<JourneyRules>;
using BareQuest = Bare<QuestRules>;
using BareCampaign = Bare<CampaignRules>;
COMPONENT(BarePuzzle).inherits<Board>();
COMPONENT(BareJourney).inherits<Board>();
COMPONENT(BareQuest).inherits<Board>();
COMPONENT(BareCampaign).inherits<Board>();

template<class Kind> Ref<BareBoard> AddBoard(GameObject& object) {
    return object.AddComponent<Kind>();
}

class EveryKindOfBoard : public testing::TestWithParam<Ref<BareBoard> (*)(GameObject&)> {
protected:
    EveryKindOfBoard() { GameState = {}; }

    void Open(const std::vector<std::string>& rows, const std::map<char, DrawnThing>& things) {
        play.Frames(1); // the menu opens
        World::RemoveAll(false);
        OpenDrawnLevel(rows, things);
        Instantiate(Resources::Load<Prefab>("AudioController"));
        CreateObject("StatusPanel")->AddComponent<StatusPanel>();
        board = GetParam()(*CreateObject("Board"));
        board->view.viewHolder = CreateObject("ViewHolder");
        board->view.camera = board->view.viewHolder->AddComponent<Camera>();
        board->view.background = CreateObject("Background")->AddComponent<Renderer>();
        play.Frames(2);
    }
    const RuleSet& Rules() const { return board->rules; }
    bool IsFree(int column, int row) const { return WaysOf(InPlay).IsFree({column, row}); }
    int Covers() const {
        int covers = 0;
        for (const auto& column : board->coverObjects) {
            for (const Ref<GameObject>& cover : column) covers += cover != nullptr;
        }
        return covers;
    }

    Play play{""};
    Ref<BareBoard> board;
};

TEST_P(EveryKindOfBoard, BuildsAndUncovers) {
    InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = 2;
    Open({".....", ".x#..", ".@m..", "..k.."}, {{'m', "blob 3"}, {'k', "skill-shop"}, {'x', "exit"}});
    EXPECT_EQ(InPlay.hero.cell.x, 2);
    EXPECT_EQ(InPlay.hero.cell.y, 2);
    EXPECT_EQ(Covers(), 16 * 12 - 9);
    EXPECT_FALSE(IsFree(3, 3)) << "a wall";
    EXPECT_FALSE(IsFree(3, 2)) << "a monster";
    EXPECT_TRUE(IsFree(3, 1)) << "the hero can walk onto a shop";
    EXPECT_FALSE(IsFree(2, 3)) << "an exit does not count as free";
    EXPECT_FALSE(IsFree(4, 2)) << "still covered";

    const Ref<GameObject> monster = board->figures.Of(*InPlay.MonsterAt({3, 2})).body;
    ASSERT_TRUE(monster);
    const Ref<KitSprite> firstDigit = monster->GetComponentsInChildren<KitSprite>()[1];
    EXPECT_EQ(firstDigit->SpriteId(),
              firstDigit->GetSpriteIdByName(Rules().digitsAddWorld ? "digit-2" : "digit-3"));

    InPlay.hero.healthMax = InPlay.hero.ownHealth = 1000;
    InPlay.hero.health = 1;
    board->covers.Show({0, Uncover(InPlay, {4, 2})});
    EXPECT_EQ(Covers(), 16 * 12 - 9 - 6);
    EXPECT_FLOAT_EQ(InPlay.hero.health, 1 + 6 * BalanceOf(InPlay).revealHeal[1]);
    EXPECT_TRUE(IsFree(4, 2));
    EXPECT_FALSE(IsFree(3, 3)) << "a wall is still not free";
}

INSTANTIATE_TEST_SUITE_P(Boards, EveryKindOfBoard,
                         testing::Values(AddBoard<BarePuzzle>, AddBoard<BareJourney>, AddBoard<BareQuest>,
                                         AddBoard<BareCampaign>));

} // namespace
