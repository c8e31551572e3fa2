// Plays single doings on the real boards: on each case's board, with its hero and his bag, one after the
// other.
#pragma once

#include <cmath>
#include <coroutine>
#include <deque>
#include <functional>
#include <iostream>
#include <memory>
#include <optional>
#include <set>
#include <sstream>
#include <unordered_map>
// Boards build what a scene asks for, and act on input; both is skipped here.
#define private public
#define protected public
#include "board/kinds/campaign_board.h"
#include "board/kinds/journey_board.h"
#include "board/kinds/quest_board.h"
#undef private
#undef protected
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/new_game.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "hud/bag/bag_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/turn.h"
#include "state_text.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

inline void Frames(int count) {
    for (int i = 0; i < count; ++i) App::RunFrame();
}

// False: the window would have closed.
inline bool OpenProgram() {
    AppOptions options;
    options.headless = true;
    options.scene = "MainMenu";
    if (!App::Start(options)) return false;
    for (int i = 0; i < 4000 && CurrentScene() != options.scene; ++i) Frames(1);
    return true;
}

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
    List<List<int>> Rows(const std::string& name) const { // 1,2;3,4
        List<List<int>> rows;
        for (const std::string& row : Split((*this)[name], ';'))
            if (!row.empty()) rows.Add(Numbers(row));
        return rows;
    }
};

class CasePlayer {
public:
    void Play(const Case& next) {
        now = next;
        SetUp();
        Tell("start", {}, false);
        for (const std::string& doing : Split(now["ops"], ';'))
            if (!doing.empty() && !Play(doing)) return;
        Panels::CloseAll();
        if (InPlay.fight.on) {
            InPlay.hero.health = 100; // he must not fall now
            BreakOffFight(InPlay);
            Board().diceFight.Leave();
        }
        Frames(140); // nobody moves any more
    }

private:
    static constexpr int casesPerScene = 150; // then it begins afresh, for things pile up

    static DiceBoard& Board() { return *As<DiceBoard>(Board::Instance); }

    void OpenScene() {
        const auto load = [](const std::string& scene) {
            if (CurrentScene() != scene) LoadScene(scene);
            for (int i = 0; i < 3000 && CurrentScene() != scene; ++i) Frames(1);
        };
        load("MainMenu");
        GameState = {};
        BeginNewGame();
        Progress.firstVisits = List<bool>(4); // no help opens by itself
        Settings.throwsDice = Settings.shakes = Settings.showsHints = false;
        ToOpen.origin = now.board == "quest" ? PlayModes::Course : PlayModes::Opened;
        InPlay.mode = Modes::Journey;
        ::ClearBoard(InPlay);
        InPlay.Put({10, 9}, Piece::OfMonster(0, 1));
        FindBoss(InPlay);
        ToOpen.levelText = LevelTextOf(InPlay);
        ToOpen.campaignLevels[0] = ToOpen.campaignLevels[1] = ToOpen.levelText;
        load(RulesOf(now.board).scene);
        Frames(70); // until the board takes input
        Panels::CloseAll();
        Frames(3);
        if (auto quest = dynamic_cast<QuestBoard*>(&*Board::Instance)) quest->named = true;
        fresh = std::make_unique<GameStateData>(GameState);
        open = now.board;
        played = 0;
    }

    void SetValues() {
        for (const auto& [name, value] : now.values)
            if (!Set(name, value) && std::isupper(name[0])) std::cerr << "nothing is called " << name << "\n";
    }

    void LayCells() {
        ::ClearBoard(InPlay);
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

    void ClearBoard() {
        DiceBoard& board = Board();
        for (auto* objects : {&board.cellObjects, &board.coverObjects}) {
            for (auto& column : *objects)
                for (const Ref<GameObject>& object : column) DestroyNow(object);
            *objects = {};
        }
        for (const auto& [number, figure] : std::exchange(board.figures.figures, {})) {
            DestroyNow(figure.body);
            DestroyNow(figure.disguise);
        }
        DestroyNow(board.mover.heroBase);
        board.path.Clear();
        board.show.turn = nullptr;
        board.won = board.actions.slotReady = false;
        board.turnReady = true;
        InputLocks::Clear();
    }

    void SetUp() {
        if (open != now.board || ++played > casesPerScene) OpenScene();
        ClearBoard();
        GameState = *fresh;
        ToOpen.origin = now["course"] == "1" ? PlayModes::Course : PlayModes::Opened;
        SetValues();
        LayCells();
        for (const List<int>& find : now.Rows("found"))
            (InPlay.hard ? Progress.foundHard : Progress.foundNormal)[find[0]][find[1]] = true;

        DiceBoard& board = Board();
        board.covers.PlaceCovers();
        board.objects.Build();
        board.diceFight.Start();
        for (const List<int>& row : now.Rows("monsters")) {
            Monster* monster = InPlay.MonsterAt({row[0], row[1]});
            if (!monster) continue;
            monster->state = row[2];
            monster->stateTurns = row[3];
            monster->tier = row[4];
            if (row[5] > 0) monster->health = std::min(row[5], StrengthOf(InPlay, *monster).health);
        }
        PrepareHero();
        Random::Seed(static_cast<std::uint64_t>(now.number));
        heard = {};
    }

    void PrepareHero() {
        SetValues(); // the board may have changed some
        Hero& hero = InPlay.hero;
        hero.bag = {};
        FindOwnStrength(InPlay);
        RecomputeHero(InPlay);
        hero.bag = ReadBag(now["bag"]);
        WearFromStart(InPlay);
        const auto share = [&](const char* name, float maximum) {
            return std::floor(maximum * std::strtof(now[name].c_str(), nullptr));
        };
        if (!now["hurt"].empty()) hero.health = std::max(1.0f, share("hurt", hero.healthMax));
        if (!now["tired"].empty()) hero.energy = share("tired", hero.energyMax);
    }

    // False: the board is over.
    bool Play(const std::string& text) {
        const Doing doing = {Split(text, ' ')};
        Fields way;
        if (doing.what() == "tap" || doing.what() == "step") {
            const bool byKey = doing.what() == "step";
            const GridPoint cell =
                GridPoint{doing[1], doing[2]} + (byKey ? InPlay.hero.cell : GridPoint{0, 0});
            if (InPlay.IsOnEdge(cell)) return true;
            List<int> cells;
            for (const GridPoint step : FindWay(InPlay, cell)) cells.insert(cells.end(), {step.x, step.y});
            way.emplace_back("way", Json(cells));
            if (byKey) way.emplace_back("end", Json(!InPlay.fight.on && IsHisEnd(InPlay, cell)));
        }
        Panels::CloseAll(); // a new level waits: it comes as a doing of its own
        heard = {};
        Panels::CloseAll(); // a new level is offered until he has chosen
        try {
            Do(doing);
        } catch (const std::exception& failure) {
            std::cerr << "case " << now.number << ", " << text << " fails: " << failure.what() << "\n";
        }
        Frames(6);
        for (int i = 0; i < 400 && Board::Instance && Board().mover.IsWalking(); ++i) Frames(1);
        Frames(InPlay.fight.on ? 10 : 135); // the view of a fight closes

        const bool over = IsSceneLoading() || !Board::Instance || CurrentScene() != RulesOf(open).scene ||
                          InPlay.hero.health <= 0 || Board().IsWon();
        Tell(text, way, over);
        if (over) open.clear();
        Panels::CloseAll();
        Frames(2);
        return !over;
    }

    struct Doing {
        std::vector<std::string> words;
        const std::string& what() const { return words[0]; }
        int operator[](std::size_t i) const { return i < words.size() ? std::atoi(words[i].c_str()) : 0; }
    };

    void Do(const Doing& doing) {
        DiceBoard& board = Board();
        const std::string& what = doing.what();
        const int first = doing[1];
        if (what == "tap") {
            board.LeaveFight();
            if (board.AimsAtCells()) BoardLook.pointedAt = {first, doing[2]};
            if (InputLocks::TapLocked || !board.BeginAction()) return;
            Go(BoardLook.pointedAt);
        } else if (what == "step") {
            board.LeaveFight();
            if (!board.BeginAction()) return;
            const GridPoint cell = InPlay.hero.cell + GridPoint{first, doing[2]};
            if (InPlay.fight.on) { // also away from the monster
                BoardLook.pointedAt = cell;
                return board.ActOnNeighbour(cell);
            }
            board.askedCell = cell; // the second press on it
            board.ActOnStepKey(cell);
        } else if (what == "press") {
            board.actions.slotReady = first == Actions::Slot; // the second press on it
            board.actions.Press(first);
        } else if (what == "skill") {
            board.skills.Press(first);
        } else if (what == "potion") {
            Insist(board.potions.waste, first);
            board.potions.Use(static_cast<Potion>(first));
        } else if (what == "event") {
            if (board.TakesActions()) board.Befall(first);
        } else if (what == "drink") {
            board.Drink(first);
        } else if (what == "read") {
            board.Read(first);
        } else if (what == "cure") {
            board.tree.BuyCure();
        } else if (what == "shop") {
            board.shop.Buy(static_cast<Potion>(first));
        } else if (what == "buy") {
            Insist(board.shop.secondOne, first);
            board.shop.BuyGear(first);
        } else if (what == "grow") {
            GrowMostIn(InPlay, static_cast<Growth>(first));
        } else {
            DoInBag(doing);
        }
    }

    // This will be the second press, should he be asked.
    template<typename Thing> static void Insist(SecondPress<Thing>& question, int what) {
        question.asked = static_cast<Thing>(what);
        question.since = Time::Now();
    }

    // A player would be warned when this is his end; the rules let him go.
    static void Go(GridPoint cell) {
        DiceBoard& board = Board();
        if (board.actions.ActAt(cell)) return;
        const Turn turn = GoTo(InPlay, cell);
        if (!turn.empty()) board.show.Begin(turn);
    }

    // With the thing in this place. Last number 1: where this is cheaper.
    void DoInBag(const Doing& doing) {
        BagPanel& bag = *BagPanel::Instance;
        const std::string& what = doing.what();
        if (!BoardHooks::Current->MakesWayForPanel()) return;
        const bool cheap = doing[3] == 1;
        if (cheap && what == "identify")
            bag.OpenOverOffers();
        else if (cheap && what == "lift")
            bag.OpenOverSkills();
        else
            bag.Toggle();
        Frames(20);
        bag.TapPlace(doing[1]);
        if (what == "move") bag.TapPlace(doing[2]);
        if (what == "use") {
            const HeldItem* thing = InPlay.hero.bag.At(doing[1]);
            if (thing && !thing->IsWearable()) bag.Use(); // he means it, should it be a waste
            bag.Use();
        }
        if (what == "identify") bag.Identify();
        if (what == "lift") bag.LiftCurse();
        if (what == "sell") bag.Sell();
        Frames(70);
        Panels::CloseAll();
    }

    void Tell(const std::string& doing, const Fields& more, bool over) const {
        Fields fields = {{"case", Json(now.number)}, {"kind", Json(now.board)}, {"op", Json(doing)}};
        fields.insert(fields.end(), more.begin(), more.end());
        fields.insert(
            fields.end(),
            {{"moves", Json(heard.steps)}, {"over", Json(over)}, {"panel", Json(Panels::AnyOpen())}});
        if (Board::Instance) {
            fields.emplace_back("won", Json(Board().IsWon()));
            AddState(fields);
        }
        std::cout << Json(fields) << "\n";
    }

    Case now;
    std::string open; // the board whose scene is open
    int played = 0;   // there
    std::unique_ptr<GameStateData> fresh;
};
