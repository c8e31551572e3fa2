// Plays single actions by the rules: on the board of each case, with its hero and bag, one after another.
#pragma once

#include "data/levels/level_grids.h"
#include "data/state/board_origin.h"
#include "data/state/game_state.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/new_game.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/shop.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/action_turn.h"
#include "rules/turn/turn.h"
#include "state_text.h"

#include <cmath>
#include <iostream>

inline const RuleSet& RulesOf(const std::string& board) {
    return board == "quest" ? QuestRules : board == "campaign" ? CampaignRules : JourneyRules;
}

struct Case {
    std::string board;
    int number = 0;
    std::map<std::string, std::string> values = {};

    std::string operator[](const std::string& name) const {
        const auto found = values.find(name);
        return found == values.end() ? "" : found->second;
    }
    List<List<int>> Rows(const std::string& name) const { // such as "1,2;3,4"
        List<List<int>> rows;
        for (const std::string& row : Split((*this)[name], ';'))
            if (!row.empty()) rows.Add(Numbers(row));
        return rows;
    }
};

class CasePlayer {
public:
    CasePlayer() {
        RandomSource::onDraw = [](const RandomSource& source, int value) {
            if (&source == &InPlay.luck) drawn.Add(value); // numbers drawn from copies have no effect
        };
    }

    void Play(const Case& next) {
        now = next;
        SetUp();
        PrintState("start", {});
        for (const std::string& doing : Split(now["ops"], ';'))
            if (!doing.empty() && !Play(doing)) return;
    }

private:
    struct Doing {
        std::vector<std::string> words;
        const std::string& what() const { return words[0]; }
        int operator[](std::size_t i) const { return i < words.size() ? std::atoi(words[i].c_str()) : 0; }
    };

    // ---- the board and its hero ----

    void SetUp() {
        GameState = {};
        BeginNewGame();
        InPlay.mode = RulesOf(now.board).mode;
        ToOpen.origin = now["course"] == "1" ? PlayModes::Course : PlayModes::Opened;
        ResetHeroForRun(InPlay);
        StartHero(InPlay);
        SetValues();
        LayCells();
        for (const List<int>& find : now.Rows("found"))
            (InPlay.hard ? Progress.foundHard : Progress.foundNormal)[find[0]][find[1]] = true;
        MonsterList::Begin(InPlay);
        OpenAround(InPlay, InPlay.hero.cell);
        for (const List<int>& row : now.Rows("monsters")) {
            Monster* monster = InPlay.MonsterAt({row[0], row[1]});
            if (!monster) continue;
            monster->state = row[2];
            monster->stateTurns = row[3];
            monster->tier = row[4];
            if (row[5] > 0) monster->health = std::min(row[5], StrengthOf(InPlay, *monster).health);
        }
        PrepareHero();
        pointedAt = {};
        InPlay.luck = RandomSource(static_cast<std::uint64_t>(now.number));
        Forget();
    }

    void SetValues() {
        for (const auto& [name, value] : now.values)
            if (!Set(name, value) && std::isupper(name[0])) std::cerr << "nothing is called " << name << "\n";
    }

    void LayCells() {
        ClearBoard(InPlay);
        ClearEdge(InPlay);
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        for (const std::string& text : Split(now["cells"], ';')) {
            const std::vector<std::string> parts = Split(text, ',');
            if (parts.size() != 5) continue;
            const GridPoint cell = {std::atoi(parts[0].c_str()), std::atoi(parts[1].c_str())};
            InPlay.Put(cell, ReadPiece(parts[2]));
            InPlay.SetWall(cell, parts[3] == "1");
            InPlay.SetGround(cell, std::atoi(parts[4].c_str()));
        }
        for (const List<int>& cell : now.Rows("covers")) InPlay.cells.covered[cell[0]][cell[1]] = true;
    }

    void PrepareHero() {
        Hero& hero = InPlay.hero;
        hero.bag = {};
        RecoverOwnValues(InPlay);
        RecomputeHero(InPlay);
        hero.bag = ReadBag(now["bag"]);
        WearFromStart(InPlay);
        const auto share = [&](const char* name, float maximum) {
            return std::floor(maximum * std::strtof(now[name].c_str(), nullptr));
        };
        if (!now["hurt"].empty()) hero.health = std::max(1.0f, share("hurt", hero.healthMax));
        if (!now["tired"].empty()) hero.energy = share("tired", hero.energyMax);
    }

    // ---- actions ----

    // False: the board is over.
    bool Play(const std::string& text) {
        const Doing doing = {Split(text, ' ')};
        Fields way;
        if (doing.what() == "tap" || doing.what() == "step") {
            const GridPoint cell = CellOf(doing);
            if (InPlay.IsOnEdge(cell)) return true;
            List<int> cells;
            for (const GridPoint step : FindWay(InPlay, cell)) cells.insert(cells.end(), {step.x, step.y});
            way.emplace_back("way", Json(cells));
            if (doing.what() == "step")
                way.emplace_back("end", Json(!InPlay.fight.on && WouldKillHero(InPlay, cell)));
        }
        Forget();
        try {
            Do(doing);
        } catch (const std::exception& failure) {
            std::cerr << "case " << now.number << ", " << text << " fails: " << failure.what() << "\n";
        }
        PrintState(text, way);
        return !IsOver();
    }

    void Do(const Doing& doing) {
        const std::string& what = doing.what();
        const int first = doing[1];
        if (what == "tap" || what == "step") {
            Go(CellOf(doing));
        } else if (what == "press") {
            Follow(PressAction(InPlay, first).turn);
        } else if (what == "skill") {
            if (PressSkill(InPlay, first) == SkillPress::Armed && first == StrikeSkill && InPlay.fight.on)
                Follow(StrikeNow(InPlay));
        } else if (what == "potion") {
            Drink(InPlay, static_cast<Potion>(first));
        } else if (what == "event") {
            Follow(ApplyEvent(InPlay, first));
        } else if (what == "read") {
            Read(first);
        } else if (what == "cure") {
            BuyCure(InPlay);
        } else if (what == "shop") {
            Buy(InPlay, static_cast<Potion>(first));
        } else if (what == "buy") {
            BuyThing(first);
        } else if (what == "grow") {
            GrowMostIn(InPlay, static_cast<Growth>(first));
        } else if (what == "resume") {
            ResumeBoard();
        } else {
            DoInBag(doing);
        }
    }

    // As when the board is saved and opened again.
    static void ResumeBoard() {
        const Game before = InPlay;
        if (!before.fight.on) return;
        SavedMonsters saved;
        SaveFight(before, saved);
        BreakOffFight(InPlay);
        ResumeFight(InPlay, saved);
        *InPlay.MonsterAt(InPlay.foe.cell) = *before.MonsterAt(before.foe.cell);
    }

    static GridPoint CellOf(const Doing& doing) {
        return GridPoint{doing[1], doing[2]} + (doing.what() == "step" ? InPlay.hero.cell : GridPoint());
    }

    // The real game would ask before a deadly step. The rules carry it out.
    void Go(GridPoint cell) {
        if (!InPlay.fight.on || CanAimAt(InPlay, cell)) pointedAt = cell;
        Follow(CanAimAt(InPlay, cell) ? AimAction(InPlay, cell) : GoTo(InPlay, cell));
    }

    void Follow(const Turn& turn) {
        for (const TurnEvent& happened : turn) {
            if (const auto* step = std::get_if<Stepped>(&happened))
                steps.insert(steps.end(), {step->cell.x, step->cell.y});
            if (const auto* jump = std::get_if<Jumped>(&happened))
                steps.insert(steps.end(), {jump->cell.x, jump->cell.y});
            if (const auto* place = std::get_if<ReachedPlace>(&happened))
                leaves = place->place.kind == ItemKinds::Exit && now.board != "journey";
            const Victory* victory = VictoryIn(happened);
            won = won || (victory && victory->endsBoard);
            if (std::holds_alternative<ThrowDue>(happened)) return Follow(Throw(InPlay, DrawSides(InPlay)));
        }
    }

    void Read(int scroll) {
        if (const int action = KindOfScroll(scroll).action)
            Actions::Give(InPlay, action);
        else
            Follow(ApplyEvent(InPlay, scroll));
    }

    // The first number is the place of the item in the bag. A last number 1 means a place with lower prices.
    void DoInBag(const Doing& doing) {
        const std::string& what = doing.what();
        const int place = doing[1];
        HeldItem* thing = InPlay.hero.bag.At(place);
        if (!thing) return;
        if (what == "move") {
            Move(*thing, doing[2]);
        } else if (what == "use") {
            Use(*thing);
        } else if (what == "identify") {
            if (PayToIdentify(InPlay, *thing, doing[3] == 1 ? PricesOverOffers : BagPrices()) == Sale::Done)
                Learn(*thing);
        } else if (what == "lift") {
            if (PayToLiftCurse(InPlay, *thing, doing[3] == 1 ? PricesOverSkills : BagPrices()) == Sale::Done)
                FreeOfCurse(InPlay, place);
        } else if (what == "sell") {
            if (!thing->IsWorn() || thing->cursed) SellThing(InPlay, place);
        }
    }

    static void Move(HeldItem& thing, int place) {
        Bag& bag = InPlay.hero.bag;
        if (place >= Bag::FirstWorn) {
            if (!thing.IsWorn() && thing.IsWearable() && place == thing.WornPlace()) Wear(thing);
        } else if (bag.At(place) || (thing.IsWorn() && thing.cursed)) {
            return;
        } else if (thing.IsWorn()) {
            ChangeWorn(
                InPlay, [&] { thing.cell = place; }, thing.cell);
        } else {
            bag.Move(thing.cell, place);
        }
    }

    void Use(HeldItem& thing) {
        if (thing.IsWearable()) {
            if (!thing.IsWorn()) Wear(thing);
            return;
        }
        Follow(UseUp(InPlay, thing.cell));
    }

    static void Learn(HeldItem& thing) {
        MakeKnown(InPlay, thing);
        if (FindsCount()) NoteFind(InPlay, Progress, thing);
    }

    static void Wear(HeldItem& thing) {
        if (FitOf(InPlay, thing) != Fit::Good) return;
        Learn(thing);
        PutOn(InPlay, thing.cell);
    }

    static void BuyThing(int number) {
        Bag& bag = InPlay.hero.bag;
        const bool available = IsSold(InPlay, number) && !bag.IsFull();
        if (Pay(InPlay, Currency::Coins, ItemCatalogue::Items[number].price, available) != Sale::Done) return;
        const HeldItem thing = BoughtItem(InPlay, number);
        bag.Add(thing);
        if (!bag.At(thing.WornPlace())) Wear(bag.items.back()); // worn at once if its place is free
    }

    // ---- results ----

    void Forget() {
        drawn.clear();
        steps.clear();
        won = leaves = false;
    }

    bool IsOver() const { return won || leaves || InPlay.hero.health <= 0; }

    void PrintState(const std::string& doing, const Fields& more) const {
        Fields fields = {{"case", Json(now.number)}, {"kind", Json(now.board)}, {"op", Json(doing)}};
        fields.insert(fields.end(), more.begin(), more.end());
        fields.insert(fields.end(), {{"moves", Json(steps)}, {"over", Json(IsOver())}, {"won", Json(won)}});
        if (!leaves) AddState(fields, pointedAt);
        List<int> numbers; // three for each drawn number: from, below, value; only the value is used
        for (const int value : drawn) numbers.insert(numbers.end(), {0, 0, value});
        fields.emplace_back("drawn", Json(numbers));
        std::cout << Json(fields) << "\n";
    }

    Case now;
    GridPoint pointedAt;
    static inline List<int> drawn;
    List<int> steps; // column and row of each
    bool won = false, leaves = false;
};
