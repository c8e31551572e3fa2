#include "board/board_play.h"
#include "data/state/game_state.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "rules/cells/way.h"
#include "ui/panels.h"

namespace {

using namespace ItemKinds;

class Choices : public BoardPlay {
protected:
    void Meet(int talker, const std::string& record) {
        GameState = {};
        OptionalTexts* records[] = {&InPlay.level.givers, &InPlay.level.friends, &InPlay.level.merchants,
                                    &InPlay.level.traders, &InPlay.level.summoners};
        (*records[talker - Giver])[1] = record;
        Open({"@.t."}, {{'t', Piece::OfItem(talker, 2)}});
        for (int column = 1; column < 5; ++column) Board().covers.OpenBlock({column, 2});
        Go(3, 1);
    }
    bool IsShown(int option) { return Board().choices.buttons[option - 1].button->IsActive(); }
};

TEST_F(Choices, AGiftAppearsWhereTheFigureStood) {
    Meet(Giver, "Take one!{A key{item_12_0_0{Nothing{none{npc3");
    EXPECT_EQ(Hero(), (GridPoint{2, 1})) << "the hero stays on the cell before the figure";
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_TRUE(IsShown(1) && IsShown(2));
    Board().choices.Choose(1);
    EXPECT_FALSE(Panels::AnyOpen());
    EXPECT_EQ(PieceAt({3, 1}).kind, 12);
    play.Frames(65);
    Go(3, 1);
    EXPECT_EQ(InPlay.hero.keys[0], 1);

    Meet(Friend, "Take one!{A key{item_12_0_0{Nothing{none{npc3");
    Board().choices.Choose(2);
    EXPECT_TRUE(PieceAt({3, 1}).IsFree());
    play.Frames(65);
    EXPECT_FALSE(Board().cellObjects[3][1]);
    Go(4, 1);
    EXPECT_EQ(Hero(), (GridPoint{4, 1})) << "the way is free";
}

TEST_F(Choices, GoodsCostTheirPrice) {
    for (int talker : {Merchant, Trader}) {
        SCOPED_TRACE(talker);
        Meet(talker, "Buy!{A potion{30{item_1_0_0{A hint{0{none{npc3");
        InPlay.hero.coins = 29;
        Board().choices.Choose(1);
        EXPECT_TRUE(Panels::AnyOpen()) << "the panel stays open, because the hero cannot pay";
        EXPECT_EQ(InPlay.hero.coins, 29);
        InPlay.hero.coins = 30;
        Board().choices.Choose(1);
        EXPECT_FALSE(Panels::AnyOpen());
        EXPECT_EQ(InPlay.hero.coins, 0);
        EXPECT_EQ(PieceAt({3, 1}).kind, 1);
    }
}

TEST_F(Choices, TradersTakeCoinsOnlyOnThePuzzleBoard) {
    for (const RuleSet* rules : {&PuzzleRules, &JourneyRules, &QuestRules, &CampaignRules}) {
        InPlay.mode = rules->mode;
        EXPECT_EQ(CurrencyOf(InPlay, ItemKinds::Merchant), Currency::Coins);
        EXPECT_EQ(CurrencyOf(InPlay, ItemKinds::Trader),
                  rules == &PuzzleRules ? Currency::Coins : Currency::SkillPoints);
    }
}

TEST_F(Choices, AnOfferSaysTheNewAttackDefenceOrSkill) {
    Meet(Merchant, "Buy!{A sword{10{item_3_0_0{A shield{10{item_4_0_0{npc3");
    Panels::Close();
    InPlay.hero.attackBase = InPlay.hero.defenceBase = 4;
    InPlay.hero.attackSteps = 1; // the attack is 4.4; both values are rounded up
    Board().choices.Open({3, 1});
    EXPECT_EQ(Board().choices.buttons[0].text->GetText(), "A sword\nAttack stays 5 for now");
    EXPECT_EQ(Board().choices.buttons[1].text->GetText(), "A shield\nDefence becomes 5");

    Meet(Merchant, "Buy!{A book{50{item_0_0_0{An energy potion{20{item_2_0_0{npc1");
    for (const char* words :
         {"Teaches Break", "Teaches Cure", "Teaches Strike", "You know all it can teach"}) {
        Panels::Close();
        Board().choices.Open({3, 1});
        EXPECT_EQ(Board().choices.buttons[0].text->GetText(), std::string("A book\n") + words);
        ++InPlay.hero.energySkills;
    }
}

TEST_F(Choices, AGiftSaysWhichPotionItIs) {
    Meet(Friend, "Thirsty?{Your punch{item_1_0_0{My tea{item_2_0_0{npc3");
    EXPECT_EQ(Board().choices.buttons[0].text->GetText(), "Your punch\nHealth potion");
    EXPECT_EQ(Board().choices.buttons[1].text->GetText(), "My tea\nEnergy potion");
    Meet(Friend, "Thirsty?{{item_1_0_0{{item_5_0_0{npc3");
    EXPECT_EQ(Board().choices.buttons[0].text->GetText(), "Health potion");
    EXPECT_EQ(Board().choices.buttons[1].text->GetText(), "All right") << "no answer is blank";
}

TEST_F(Choices, ASummonerTurnsIntoAMonster) {
    GameState = {};
    Meet(Summoner, "Fight me!{Yes{40{none{No{0{item_5_0_0{mon131");
    Board().choices.Choose(1);
    const Piece monster = PieceAt({3, 1});
    EXPECT_EQ(monster.what, Piece::Monster);
    EXPECT_EQ(monster.kind, 3);
    EXPECT_EQ(monster.level, 20) << "at most the highest level of the world";
    EXPECT_FALSE(WaysOf(InPlay).IsFree({3, 1}));
    play.Frames(65);
    Go(3, 1);
    EXPECT_TRUE(InPlay.fight.on);

    Meet(Summoner, "Fight me!{Yes{40{none{No{0{item_5_0_0{hero21");
    Board().choices.Choose(2);
    EXPECT_EQ(PieceAt({3, 1}).kind, 5);
}

TEST_F(Choices, AFigureWithADamagedTextCanBeOpenedAndGoesIfItHasNoAnswer) {
    for (const char* record :
         {"", "Hello", "Hello{{none{{none{npc1", "Hello{{junk", "Hello{A{x{item_900_0_0"}) {
        for (int talker = Giver; talker <= Summoner; ++talker) {
            SCOPED_TRACE(record + std::string(" ") + ToText(talker));
            Meet(talker, record);
            EXPECT_TRUE(Panels::AnyOpen());
            const bool hasAnswer = std::ranges::any_of(
                Board().choices.buttons, [](const auto& each) { return each.button->IsActive(); });
            Panels::Dismiss();
            EXPECT_FALSE(Panels::AnyOpen());
            EXPECT_EQ(PieceAt({3, 1}).IsItem(), hasAnswer);
            EXPECT_EQ(WaysOf(InPlay).IsFree({3, 1}), !hasAnswer);
            if (!hasAnswer) continue;
            Go(3, 1);
            Board().choices.Choose(2);
            EXPECT_FALSE(Panels::AnyOpen());
        }
    }
}

TEST_F(Choices, ALongTextEndsAboveTheAnswers) {
    std::string speech;
    for (int line = 1; line <= 7; ++line) speech += "This is line " + ToText(line) + " of what I say.\n";
    Meet(Giver, speech + "{A key{item_12_0_0{Nothing{none{npc3");
    const Ref<GameObject> title = Board().choices.title->gameObject,
                          answer = Board().choices.buttons[0].button;
    const float scale = title->transform.LocalScale().y;
    EXPECT_GT(title->transform.LocalPosition().y - scale * Board().choices.title->LocalBox().height,
              answer->transform.LocalPosition().y + 29);
}

TEST_F(Choices, ABookTeachesTheNextSkill) {
    Meet(Giver, "Read!{A book{item_0_0_0{Nothing{none{npc3");
    InPlay.hero.energySkills = 2;
    Board().choices.Choose(1);
    const Ref<KitSprite> book = Board().cellObjects[3][1]->GetComponent<KitSprite>();
    EXPECT_EQ(book->SpriteId(), book->GetSpriteIdByName("skill-3"));
}

} // namespace
