/*
 * Compares what is shown beside the board with the state of the game. Read collects texts, icons
 * and counters from the scene, State works out the same entries from GameState, and ExpectChanges
 * compares the two before and after an action. Many of the later tests are about the card at
 * CellAnchor: they point at something or ask the inspector, and Card reads the title. The tests
 * share the global GameState, so a test that must not inherit anything clears it before it opens a
 * board.
 */
#include "board/board_play.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "hud/panel/status_panel.h"
#include "rules/cells/things.h"
#include "rules/fight/blows.h"
#include "rules/hero/growth.h"
#include "ui/gauge.h"
#include "ui/panels.h"

#include <functional>

namespace {

using Shown = std::map<std::string, std::string>;
using Parts = std::vector<std::string>;

// Both numbers are rounded up, so a hero with 0.2 health left reads as 1 and not as 0.
std::string OutOf(float value, float maximum) {
    return ToText(CeilToInt(value)) + " / " + ToText(CeilToInt(maximum));
}
// A step is ten per cent: 2 gives "+20%" and -1 gives "-10%", where the minus comes with the
// number. No steps give an empty text.
std::string Steps(int steps) {
    return steps == 0 ? "" : (steps > 0 ? "+" : "") + ToText(10 * steps) + "%";
}
// The total appears only beside a bonus: a sum of 43.2 gives "= 44" with one step and an empty
// text with none.
std::string Sum(int steps, float sum) {
    return steps == 0 ? "" : "= " + ToText(CeilToInt(sum));
}

class Panel : public BoardPlay {
protected:
    void LearnSkills(int count) {
        for (int i = 0; i < count; ++i) {
            // The rule is handed the game state and not the panel, so the panel is told after each
            // skill.
            LearnNextSkill(InPlay);
            StatusPanel::Instance->abilities.ShowLearned();
        }
    }
    // All that is shown beside the board, as texts.
    Shown Read() const {
        Shown shown;
        for (const char* label :
             {"HealthLabel", "EnergyLabel", "ExperienceLabel", "CoinsLabel", "SkillPointsLabel", "LevelLabel",
              "AttackLabel", "AttackBonusLabel", "AttackTotalLabel", "DefenceLabel", "DefenceBonusLabel",
              "DefenceTotalLabel"}) {
            shown[label] = FindObject(label)->GetComponent<KitTextLabel>()->GetText();
        }
        // An anchor counts as full when anything hangs from it. What hangs there is not looked at.
        for (const char* place :
             {"HealPotionAnchor", "EnergyPotionAnchor", "HealItemAnchor", "BreakAnchor", "CureAnchor",
              "StrikeAnchor", "WornAnchorA", "WornAnchorB", "WornAnchorC", "SkillEmblemAnchor"}) {
            shown[place] = FindObject(place)->transform.ChildCount() > 0 ? "full" : "empty";
        }
        for (const char* sign :
             {"KeyIcon1", "KeyIcon2", "KeyIcon3", "WeakenedPanel", "PoisonedPanel", "BurnStatusPanel",
              "PoisonAttackPanel", "BreakArmedIcon", "StrikeArmedIcon"}) {
            shown[sign] = FindObject(sign) ? "seen" : "hidden";
        }
        // The counter is a picture without a text, so its sprite is compared with the named ones
        // from 2 to 20. Numbers 2 and 3 are tried although State expects none there, so a counter
        // that shows them too early is noticed. More than 20 would read as empty, so tests must
        // hold fewer potions.
        for (const char* count : {"HealPotionCounter", "EnergyPotionCounter"}) {
            const Ref<KitSprite> number = FindObject(count)->GetComponent<KitSprite>();
            shown[count] = "";
            for (int held = 2; held <= 20; ++held) {
                if (number->SpriteId() == number->GetSpriteIdByName("count-" + ToText(held)))
                    shown[count] = ToText(held);
            }
        }
        return shown;
    }

    // Needs the same keys as Read, because the maps are compared as a whole: an entry added to one
    // of them must be added to the other.
    static Shown State() {
        const auto& state = GameState;
        const auto full = [](bool is) { return is ? "full" : "empty"; };
        const auto seen = [](bool is) { return is ? "seen" : "hidden"; };
        // Up to 3 potions are expected without a number: 3 gives an empty text, 4 gives "4".
        const auto count = [](int held) { return held > 3 ? ToText(held) : ""; };
        return {
            {"HealthLabel", OutOf(state.game.hero.health, state.game.hero.healthMax)},
            {"EnergyLabel", OutOf(state.game.hero.energy, state.game.hero.energyMax)},
            {"ExperienceLabel",
             ToText(state.game.hero.experience) + " / " + ToText(ExperienceNeeded(state.game))},
            {"CoinsLabel", ToText(state.game.hero.coins)},
            {"SkillPointsLabel", ToText(state.game.hero.skillPoints)},
            {"LevelLabel", "Level " + ToText(state.game.hero.level)},
            {"AttackLabel", ToText(CeilToInt(state.game.hero.attackBase))},
            {"AttackBonusLabel", Steps(state.game.hero.attackBonus)},
            {"AttackTotalLabel", Sum(state.game.hero.attackBonus, state.game.hero.attack)},
            {"DefenceLabel", ToText(CeilToInt(state.game.hero.defenceBase))},
            {"DefenceBonusLabel", Steps(state.game.hero.defenceBonus)},
            {"DefenceTotalLabel", Sum(state.game.hero.defenceBonus, state.game.hero.defence)},
            {"HealPotionAnchor", full(state.game.hero.healPotions > 0)},
            {"HealPotionCounter", count(state.game.hero.healPotions)},
            {"EnergyPotionAnchor", full(state.game.hero.energyPotions > 0)},
            {"EnergyPotionCounter", count(state.game.hero.energyPotions)},
            {"HealItemAnchor", full(state.game.hero.hasBigHeal)},
            {"BreakAnchor", full(state.game.hero.energySkills > 0)},
            {"CureAnchor", full(state.game.hero.energySkills > 1)},
            {"StrikeAnchor", full(state.game.hero.energySkills > 2)},
            {"BreakArmedIcon", seen(state.game.hero.breakArmed)},
            {"StrikeArmedIcon", seen(state.game.hero.strikeArmed)},
            {"WornAnchorA", full(state.game.hero.bought[0])},
            {"WornAnchorB", full(state.game.hero.bought[1])},
            {"WornAnchorC", full(state.game.hero.bought[2])},
            {"SkillEmblemAnchor", full(state.game.hero.skillTier > 0)},
            {"KeyIcon1", seen(state.game.hero.keys[0] > 0)},
            {"KeyIcon2", seen(state.game.hero.keys[1] > 0)},
            {"KeyIcon3", seen(state.game.hero.keys[2] > 0)},
            {"WeakenedPanel", seen(state.game.hero.weakenings > 0)},
            {"PoisonedPanel", seen(state.game.hero.poisonDoses > 0)},
            {"BurnStatusPanel", seen(state.game.hero.burnTurns > 0)},
            {"PoisonAttackPanel", seen(state.game.hero.bonuses.poisons)},
        };
    }

    // Puts `thing` beside the hero, calls `act`, and compares the panel. Exactly the parts in `changes` must
    // look different.
    void ExpectChanges(const std::string& thing, const Parts& changes, const std::function<void()>& act) {
        SCOPED_TRACE(thing + ": " + changes[0]);
        // Cleared before the board opens, so that purchases, skills and ailments of the case
        // before are gone.
        GameState = {};
        Open({"...", "@x.", "..."}, {{'x', thing}});
        // These amounts leave room in both directions. From 5 potions, one more or one less still
        // has a number on the counter, and 600 of 900 can rise as well as fall. The hero's own
        // maximum is set along with the current one so that the two agree when the rules work out
        // his values again.
        InPlay.hero.healPotions = InPlay.hero.energyPotions = 5;
        InPlay.hero.coins = InPlay.hero.skillPoints = 200;
        InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.energyMax = InPlay.hero.ownEnergy = 900;
        InPlay.hero.health = InPlay.hero.energy = 600;
        // The state was written directly, past the rules and the board, so these parts of the
        // panel have to be brought up to date by hand.
        StatusPanel::Instance->healPotions.Rebuild();
        StatusPanel::Instance->energyPotions.Rebuild();
        StatusPanel::Instance->hero.Refresh();
        const Shown before = Read();
        // Without this check, a panel that was wrong from the start would be blamed on the action.
        EXPECT_EQ(before, State());
        act();
        const Shown after = Read();
        EXPECT_EQ(after, State());
        // Agreement with State is not enough: if the action did nothing, panel and state would
        // both stand still and still agree. The named parts prove that it had its effect.
        for (const std::string& part : changes) EXPECT_NE(before.at(part), after.at(part)) << part;
    }
};

TEST_F(Panel, ShowsTheEffectOfEachItem) {
    const struct {
        const char* thing;
        Parts changes;
    } cases[] = {
        {"skill", {"BreakAnchor"}},
        {"heal-potion", {"HealPotionCounter"}},
        {"energy-potion", {"EnergyPotionCounter"}},
        {"attack-bonus", {"AttackBonusLabel", "AttackTotalLabel"}},
        {"defence-bonus", {"DefenceBonusLabel", "DefenceTotalLabel"}},
        {"coin-pile", {"CoinsLabel"}},
        {"curse-trap", {"WeakenedPanel", "AttackBonusLabel"}},
        {"spike-trap", {"HealthLabel"}},
        {"poison-trap", {"HealthLabel", "PoisonedPanel"}},
        {"key-1", {"KeyIcon1"}},
        {"key-2", {"KeyIcon2"}},
        {"fire-source", {"HealthLabel", "BurnStatusPanel"}},
        {"blob 1", {"HealthLabel"}},
    };
    // The hero starts at {1, 2}, so the thing at {2, 2} is one step away. Where it is a monster,
    // going there attacks it.
    for (const auto& [thing, changes] : cases) ExpectChanges(thing, changes, [&] { Go(2, 2); });
}

TEST_F(Panel, ShowsTheRewardOfAWonFight) {
    const auto fight = [&] {
        Go(2, 2);
        // The limit of 40 blows ends the loop even if the fight does not end. The frames between
        // blows give each one time to play out.
        for (int blow = 0; blow < 40 && InPlay.fight.on; ++blow) {
            Press(2, 2);
            play.Frames(40);
        }
    };
    ExpectChanges("blob 1", {"HealthLabel", "CoinsLabel", "SkillPointsLabel", "ExperienceLabel"}, fight);
    // This victory must bring a new level, which also raises the base values of attack and
    // defence. The row above asks for experience without a level.
    ExpectChanges("blob 9", {"LevelLabel", "AttackLabel", "DefenceLabel", "ExperienceLabel"}, fight);
}

TEST_F(Panel, ShowsPurchasesAndSkills) {
    const struct {
        const char* stand;
        Parts buttons, changes;
    } cases[] = {
        {"offer-stand", {"UpgradeButton1"}, {"WornAnchorA", "AttackBonusLabel", "CoinsLabel"}},
        {"offer-stand", {"UpgradeButton2"}, {"WornAnchorB", "DefenceBonusLabel", "CoinsLabel"}},
        {"offer-stand", {"OfferHealPotion"}, {"HealPotionCounter", "CoinsLabel"}},
        {"offer-stand", {"OfferHealItem"}, {"HealItemAnchor", "CoinsLabel"}},
        {"skill-shop",
         {"SkillTreeAButton", "SkillButton1"},
         {"SkillEmblemAnchor", "SkillPointsLabel", "HealthLabel"}},
    };
    // ExpectChanges starts each row afresh, so each purchase is made with the full 200 coins and
    // skill points. The buttons of a row are tapped in order: a skill can be tapped only after its
    // tree was chosen.
    for (const auto& each : cases) {
        ExpectChanges(each.stand, each.changes, [&] {
            Go(2, 2);
            for (const std::string& button : each.buttons) {
                // Taps count y from the top of the screen and the scene counts it from the bottom,
                // so an object at 500 is tapped at 640 - 500 = 140.
                const Vector3 place = play.Object(button)->transform.Position();
                play.Do("tap " + ToText(place.x) + " " + ToText(640 - place.y) + "\nwait 30");
            }
        });
    }
}

TEST_F(Panel, ShowsTheEffectOfPotionsAndSkills) {
    const auto key = [&](const std::string& name) { play.Do("key " + name + "\nwait 5"); };
    // Learning has to happen inside the action, since ExpectChanges clears the state first. This
    // is also why CureAnchor can be named as a change below: it goes from empty to full when the
    // second skill is learned.
    const auto skill = [&](const std::string& name) {
        LearnSkills(3);
        key(name);
    };
    const char* nothing = "-";
    ExpectChanges(nothing, {"HealPotionCounter", "HealthLabel"}, [&] { key("4"); });
    ExpectChanges(nothing, {"EnergyPotionCounter", "EnergyLabel"}, [&] { key("5"); });
    ExpectChanges(nothing, {"BreakArmedIcon", "EnergyLabel"}, [&] { skill("1"); });
    ExpectChanges(nothing, {"StrikeArmedIcon", "EnergyLabel"}, [&] { skill("3"); });
    // The hero steps into the trap first so that there is something to cure. A curse that comes
    // and goes within the action leaves WeakenedPanel as it was, so the energy spent is named
    // instead.
    ExpectChanges("curse-trap", {"CureAnchor", "EnergyLabel"}, [&] {
        Go(2, 2);
        skill("2");
    });
}

TEST_F(Panel, IsTheSameWhenASavedBoardGoesOn) {
    // Gives many parts a value that differs from a new hero's. A part left as it begins would look
    // right after loading even if it had not been saved.
    Open({"...", "@..", "..."});
    StatusPanel& panel = *StatusPanel::Instance;
    InPlay.hero.healPotions = 5;
    panel.healPotions.Rebuild();
    InPlay.hero.energyPotions = 1;
    panel.energyPotions.Rebuild();
    LearnSkills(2);
    InPlay.hero.coins = InPlay.hero.skillPoints = 400;
    InPlay.hero.keys[1] = 2;
    // The key was written into the state directly, so its icon must be refreshed by hand, as the
    // potions are above.
    panel.hero.RefreshKey(1);
    Board().shop.Buy(Potion::BigHeal);
    Board().shop.BuyUpgrade(Upgrade::Defence);
    Board().tree.Learn(0);
    WeakenHero(InPlay);
    PoisonHero(InPlay, 3);
    // The curse and the poison were given through the rules alone; the board has to catch up
    // before it is compared.
    Board().Refresh();
    Board().skills.Press(0);
    InPlay.hero.health = 5;
    panel.hero.Refresh();
    const Shown before = Read();
    EXPECT_EQ(before, State());
    ASSERT_TRUE(Board().exit.SaveAndReload());
    // Gives the reloaded board time to appear. Read finds its objects anew by name, while `panel`
    // was taken before the reload and is not used from here on.
    play.Frames(90);
    // Both comparisons are needed. Against State alone, a value lost in the save would pass,
    // because panel and state would agree on the loss.
    EXPECT_EQ(Read(), before);
    EXPECT_EQ(Read(), State());
}

// The title of the card in the panel. Empty: there is none.
std::string Card() {
    const Ref<GameObject> anchor = FindObject("CellAnchor");
    if (anchor->transform.ChildCount() == 0) return "";
    // Cards differ in what they call their title label, so both names are tried. A card with
    // neither gives "?", which keeps it apart from no card at all.
    for (const char* title : {"Name", "Title"}) {
        const Ref<GameObject> label = anchor->transform.Child(0)->FindChild(title);
        if (label) return label->GetComponent<KitTextLabel>()->GetText();
    }
    return "?";
}

TEST_F(Panel, HasACardForTheObjectUnderThePointer) {
    // Columns count from the left and rows from the bottom, both from 1. The first text is
    // therefore row 3 here, and the coin pile in it lies at {4, 3}.
    Open({"...c.", "@p.m.", "....."}, {{'c', "coin-pile"}, {'p', "heal-potion"}, {'m', "blob 2"}});
    const auto point = [&](int column, int row) {
        // Moves the real pointer, so this covers the way from the screen to the cell as well as
        // the card itself.
        play.Do("move " + PlaceOnScreen({column, row}) + "\nwait 2");
        return Card();
    };
    EXPECT_EQ(point(2, 2), "Health potion");
    EXPECT_EQ(point(4, 2), "") << "covered cells have no card";
    EXPECT_EQ(point(2, 2), "Health potion");
    Go(2, 2);
    EXPECT_EQ(Card(), "") << "the item was taken";
    // From column 3 the hero uncovers column 4, so the blob that had no card above has one now.
    Go(3, 2);
    EXPECT_EQ(point(4, 2), "Dewdrop");
    EXPECT_EQ(point(4, 3), "Coins");
    play.Do("move 850 150\nwait 2");
    EXPECT_EQ(Card(), "Coins") << "the card stays until something else is pointed at";
    Press(1, 3);
    Press(4, 3);
    play.Do("key Down\nwait 20");
    EXPECT_EQ(Card(), "") << "a step by key drops the chosen cell, and its card";
}

TEST_F(Panel, HasCardsForPurchasesAndSkills) {
    Open({"@.."});
    InPlay.hero.coins = InPlay.hero.skillPoints = 900;
    // Fills the two anchors first, as an empty one would have nothing to point at.
    Board().shop.BuyUpgrade(Upgrade::Defence);
    Board().tree.Learn(2);
    for (const auto& [anchor, title] :
         {std::pair("WornAnchorB", "Warrior's Guard"), std::pair("SkillEmblemAnchor", "Battle cry")}) {
        const std::string at = PlaceOf(play.Object(anchor));
        // Points at the picture and then taps it as well, so the card must still be there after
        // the tap.
        play.Do("move " + at + "\nwait 3\ntap " + at + "\nwait 2");
        EXPECT_EQ(Card(), title);
    }
}

TEST_F(Panel, DoesNotRevealMonstersInDisguise) {
    Open({"...", "@cw", "..."}, {{'c', "hoard 1"}, {'w', "wall-face 1"}});
    const auto look = [](GridPoint cell) {
        // Asks the inspector directly, without a pointer. The cells are uncovered before the first
        // call because covered ones have no card.
        StatusPanel::Instance->inspector.Inspect(cell);
        return Card();
    };
    Board().covers.OpenBlock({2, 2});
    InPlay.hero.heroClass = HeroKinds::Ranger;
    EXPECT_EQ(look({2, 2}), "Coins");
    EXPECT_EQ(look({3, 2}), "Wall");
    // The same cell is asked about again after just the class has changed, so the card must be
    // made for the hero as he is now and not kept from before.
    InPlay.hero.heroClass = HeroKinds::Rogue; // recognises this disguise
    EXPECT_NE(look({2, 2}), "Coins");
}

TEST_F(Panel, SaysWhoHasAnAdvantageAgainstRats) {
    Open({"...", "@r.", "..."}, {{'r', "rat 1"}});
    Board().covers.OpenBlock({2, 2});
    for (const auto& [advantage, words] :
         {std::pair{0, "Hard to hit: defence +20%"}, {1, "Easy for you: defence -20%"}}) {
        // Nothing but this value differs between the two rounds: 0 stands for a hero without the
        // advantage, whom the rat's defence hinders, and 1 for one who has it. The card is looked
        // up again after each Inspect, so the latest one is read.
        InPlay.hero.bonuses.knowsRats = advantage;
        StatusPanel::Instance->inspector.Inspect({2, 2});
        const Ref<GameObject> card = play.Object("CellAnchor")->transform.Child(0)->gameObject;
        EXPECT_EQ(card->transform.FindChild("Special")->GetComponent<KitTextLabel>()->GetText(), words);
    }
}

TEST_F(Panel, ShowsTheCardOfWaterAlsoWhereATrapIsHidden) {
    Open({"....", "@~~.", "...."});
    Board().covers.OpenBlock({3, 2});
    // The trap is put under water that is already drawn. Column 2 is plain water, and both must
    // give the same title, since a difference would betray the trap.
    InPlay.cells.things[{3, 2}] = {.kind = ItemKinds::Spikes};
    for (const int column : {2, 3}) {
        StatusPanel::Instance->inspector.Inspect({column, 2});
        EXPECT_EQ(Card(), "Water") << column;
    }
}

TEST_F(Panel, DoesNotRevealWhatTheHeroCannotSee) {
    // In a puzzle a fire trap is seen without seesAll, but spikes are not. An Ability is named
    // after the skill it would teach: with 2 learned the third is next, "Strike", and with 3 none
    // is left, so the general title appears.
    const struct {
        const char* scene;
        int item;
        bool seesAll;
        int skills;
        const char* card;
    } cases[] = {
        {"JourneyBoard", ItemKinds::Spikes, false, 0, ""},
        {"JourneyBoard", ItemKinds::Spikes, true, 0, "Spikes"},
        {"JourneyBoard", ItemKinds::FireSource, false, 0, ""},
        {"JourneyBoard", ItemKinds::FireSource, true, 0, "Fire trap"},
        {"PuzzleBoard", ItemKinds::Spikes, false, 0, ""},
        {"PuzzleBoard", ItemKinds::FireSource, false, 0, "Fire trap"},
        {"PuzzleBoard", ItemKinds::Ability, false, 2, "Strike"},
        {"PuzzleBoard", ItemKinds::Ability, false, 3, "Book of skills"},
    };
    for (const auto& each : cases) {
        GameState = {};
        // Set here and once more after the board has opened, so that it holds while the board is
        // built and also when the inspector is asked, whatever opening does to the hero.
        InPlay.hero.bonuses.seesAll = each.seesAll;
        OpenDrawnLevel({"...", "@t.", "..."}, {{'t', Piece::OfItem(each.item)}});
        play.Open(each.scene);
        InPlay.hero.bonuses.seesAll = each.seesAll;
        InPlay.hero.energySkills = each.skills;
        // Lets the opening of the board finish before the cell is inspected.
        play.Frames(65);
        StatusPanel::Instance->inspector.Inspect({2, 2});
        EXPECT_EQ(Card(), each.card) << each.scene << " " << each.item << " " << each.seesAll;
    }
}

TEST_F(Panel, HasCardsForMonstersWithImpossibleNumbers) {
    for (const char* monster : {"beetle 25", "blob 0", "person 4", "person 4 16"}) {
        SCOPED_TRACE(monster);
        Open({"...", "@m.", "..."}, {{'m', monster}});
        // So much health keeps the hero alive in the first exchange, whatever these levels make of
        // the monster's strength. Otherwise the fight could be over before it is checked.
        InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.health = 9000;
        Go(2, 2);
        EXPECT_TRUE(InPlay.fight.on);
        EXPECT_NE(Card(), "");
    }
}

TEST_F(Panel, TheCardOfTheStrikeSkillIsRight) {
    Open({"...", "@..", "..."});
    StatusPanel& panel = *StatusPanel::Instance;
    LearnSkills(3);
    // With a known 900 to start from, what is missing after the key is the price: if 870 were
    // left, the card would have to say "Costs 30".
    InPlay.hero.energyMax = InPlay.hero.ownEnergy = InPlay.hero.energy = 900;
    panel.inspector.ShowDetail("Skill3");
    const Ref<GameObject> card = play.Object("CellAnchor")->transform.Child(0)->gameObject;
    // The words are kept from before the skill is used and then compared with what using it did.
    const std::string words = card->transform.FindChild("Words")->GetComponent<KitTextLabel>()->GetText();
    play.Do("key 3\nwait 5");
    const std::string hits = "for " + ToText(StrikeDamage(InPlay)) +
                             " (snakes: " + ToText(StrikeDamage(InPlay, MonsterKinds::Snake)) + ")";
    EXPECT_NE(words.find(hits), std::string::npos) << words;
    EXPECT_NE(words.find("Costs " + ToText(900 - InPlay.hero.energy)), std::string::npos) << words;
}

TEST_F(Panel, OpensNoPanelInAFightAndSaysWhy) {
    Open({"...", "@m.", "..b"}, {{'m', "blob 3"}, {'b', "blob 9"}});
    InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.health = 900;
    Go(2, 2);
    ASSERT_TRUE(InPlay.fight.on);
    const auto saysWhy = [] { return StatusPanel::Instance->IsInSight("hud/fight-notice"); };
    // After each key the notice must go again before the next is pressed. Otherwise the old notice
    // could pass for the answer to the new key.
    for (const std::string key : {"Escape", "F1", "F5"}) {
        SCOPED_TRACE(key);
        play.Do("key " + key + "\nwait 20");
        EXPECT_FALSE(Panels::AnyOpen());
        EXPECT_TRUE(saysWhy());
        play.Frames(200);
        EXPECT_FALSE(saysWhy());
    }
    // Ends the fight, so that the same Escape which was refused above now opens the options.
    for (int blow = 0; blow < 40 && InPlay.fight.on; ++blow) Press(2, 2);
    play.Do("wait 40\nkey Escape\nwait 5");
    EXPECT_TRUE(play.Object("OptionsPanel")->IsActive());
    // The first Escape closes the options again. The two F5 follow each other by 20 frames, while
    // the notice of the first is still there, so the anchor would hold two if they were not
    // replaced.
    play.Do("key Escape\nwait 20\nkey F5\nwait 20\nkey F5\nwait 5");
    EXPECT_EQ(play.Object("NoticeAnchor")->transform.ChildCount(), 1) << "the second replaces the first";
}

TEST_F(Panel, EscapeClosesASign) {
    Open({"...", "@s.", "..."}, {{'s', "message-sign 1"}});
    // Signs are numbered from 1 and their texts from 0, so sign 1 reads entry 0. The text is set
    // after the board is open and before the hero gets there.
    InPlay.level.signs[0] = "Beware of the frog";
    Go(2, 2);
    ASSERT_TRUE(Panels::Shows(play.Object("MessagePanel")));
    play.Do("key Escape\nwait 20");
    EXPECT_FALSE(Panels::AnyOpen());
    // The panel must be gone from the scene and not merely count as closed.
    EXPECT_FALSE(FindObject("MessagePanel"));
}

TEST_F(Panel, ADefeatedHeroHasClosedEyes) {
    Open({"...", "@t.", "..."}, {{'t', "spike-trap"}});
    // With 1 health left, the spikes are enough to defeat the hero.
    InPlay.hero.health = 1;
    Go(2, 2);
    const Ref<KitSprite> portrait = play.Object("HeroPortrait")->GetComponent<KitSprite>();
    EXPECT_EQ(portrait->SpriteId(), portrait->GetSpriteIdByName("fallen-0-1"));
}

} // namespace
