#include "auto_player.h"

#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/fight/fight.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

namespace {

constexpr GridPoint sides[4] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
constexpr int longestGame = 5000;

GridPoint Hero() {
    return GameState.HeroCell;
}

bool IsOver(const Hands& hands) {
    return hands.IsWon() || GameState.Health <= 0;
}

} // namespace

AutoPlayer::AutoPlayer(Hands& hands, PlayStyle style, std::uint64_t seed)
    : hands(hands), style(style), random(seed), tactics(Tactics::For(hands, style.counts, random)) {
    Look();
}

bool AutoPlayer::Play() {
    while (!IsOver(hands) && turns < longestGame) {
        tactics->LookAfterHimself();
        FindWays();
        if (!MakeAMove()) break;
    }
    return hands.IsWon();
}

void AutoPlayer::Look() {
    for (const GridPoint cell : monstersSeen) LookAt(cell);
    monstersSeen.clear();
    for (const MonsterEntry& monster : hands.Cells().monsters) {
        if (LevelData.CellCovered[monster.Cell]) continue;
        monstersSeen.Add(monster.Cell);
        LookAt(monster.Cell);
    }
    const GridPoint hero = Hero();
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            const GridPoint cell = {column, row}, way = cell - hero;
            if (LevelData.CellCovered[cell]) continue;
            if (At(cell).what == What::Unknown || std::max(std::abs(way.x), std::abs(way.y)) <= 1)
                LookAt(cell);
        }
    }
}

void AutoPlayer::LookAt(GridPoint cell) {
    const CellRecord there = ParseCell(cell);
    const int item = there.Value[1];
    const bool monster = there.Kind == CellKinds::Monster;
    At(cell).what = [&] {
        if (IsHidden(hands.Cells().rules, there)) {
            if (monster && item == MonsterKinds::InDisguise) return What::Thing;
            return LevelData.CellSolid[cell] ? What::Wall : What::Floor;
        }
        if (LevelData.CellSolid[cell]) return What::Wall;
        if (monster) return What::Monster;
        if (there.Kind == CellKinds::Terrain) return item == 2 ? What::Trap : What::Blocked;
        if (there.Kind != CellKinds::Item || item == ItemKinds::Message) return What::Floor;
        if (IsTalker(item)) return What::Figure;
        if (IsTrap(item) || item == ItemKinds::FireSource) return What::Trap;
        if (item >= ItemKinds::FirstPortal && item <= ItemKinds::LastPortal) return What::Portal;
        if (item >= ItemKinds::FirstDoor && item <= ItemKinds::LastKey)
            return item % 2 == 1 ? What::Door : What::Thing;
        return item == ItemKinds::SkillShop || item == ItemKinds::OfferStand ? What::Shop : What::Thing;
    }();
}

void AutoPlayer::FindWays() {
    for (auto& column : seen) {
        for (Seen& cell : column) cell.distance = -1;
    }
    std::vector<GridPoint> queue = {Hero()};
    At(Hero()).distance = 0;
    for (std::size_t next = 0; next < queue.size(); ++next) {
        const GridPoint cell = queue[next];
        // Things end a way; the hero himself may stand on one.
        if (next > 0 && At(cell).what != What::Floor && At(cell).what != What::Shop) continue;
        for (const GridPoint side : sides) {
            const GridPoint neighbour = cell + side;
            if (neighbour.x < 0 || neighbour.y < 0 || neighbour.x > 35 || neighbour.y > 31) continue;
            Seen& beside = At(neighbour);
            if (beside.what == What::Unknown || beside.distance >= 0) continue;
            beside.distance = At(cell).distance + 1;
            beside.from = cell;
            queue.push_back(neighbour);
        }
    }
}

template<class Visit> void AutoPlayer::ForEachInReach(Visit visit) const {
    for (int column = 1; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 1; row < GameState.BoardHeight - 1; ++row) {
            if (seen[column][row].distance > 0) visit(GridPoint{column, row}, seen[column][row]);
        }
    }
}

template<class Accept> std::optional<GridPoint> AutoPlayer::Nearest(Accept accept) const {
    std::optional<GridPoint> nearest;
    ForEachInReach([&](GridPoint cell, const Seen& look) {
        if ((!nearest || look.distance < At(*nearest).distance) && accept(cell, look.what)) nearest = cell;
    });
    return nearest;
}

void AutoPlayer::Do(GridPoint neighbour) {
    ++turns;
    hands.Act(neighbour);
    if (At(neighbour).what != What::Figure) hands.LeavePanel();
    Look();
    if (GameState.Fight.On) Battle(GameState.Foe.Cell, false); // somebody has attacked him
}

bool AutoPlayer::GoTo(GridPoint cell, bool allMeans) {
    std::vector<GridPoint> way;
    for (GridPoint at = cell; at != Hero(); at = At(at).from) way.push_back(at);
    for (; !way.empty() && !IsOver(hands); way.pop_back()) {
        if (SquaredDistance(Hero(), way.back()) != 1) break; // a monster came between
        if (At(way.back()).what == What::Monster)
            Battle(way.back(), allMeans);
        else
            Do(way.back());
    }
    return true;
}

void AutoPlayer::Battle(GridPoint foe, bool allMeans) {
    ++fights;
    turns += tactics->Fight(foe, allMeans);
    Look();
}

List<GridPoint> AutoPlayer::WayOfAttack(GridPoint monster) const {
    List<GridPoint> best = {At(monster).from, monster};
    if (!hands.Cells().rules.DiceFights) return best;
    for (const GridPoint side : sides) {
        List<GridPoint> way = {monster};
        for (GridPoint cell = monster + side; way.Count() <= ReachOfHero() + 1; cell = cell + side) {
            const Seen& look = At(cell);
            if (look.what != What::Floor || look.distance < 0) break;
            way.insert(way.begin(), cell);
            const bool nearer = way.Count() == best.Count() && look.distance < At(best[0]).distance;
            if (way.Count() > best.Count() || nearer) best = way;
        }
    }
    return best;
}

bool AutoPlayer::Attack(GridPoint foe, bool allMeans) {
    const GridPoint stand = WayOfAttack(foe)[0];
    if (!hands.Cells().rules.DiceFights) return GoTo(foe, allMeans);
    const int before = fights;
    if (stand != Hero()) GoTo(stand);
    // It may have gone elsewhere meanwhile, or somebody else has held him up.
    if (Hero() == stand && fights == before && !IsOver(hands) && At(foe).what == What::Monster)
        Battle(foe, allMeans);
    return true;
}

bool AutoPlayer::CanCure() const {
    return GameState.AbilityTier >= 2 &&
           GameState.Energy >= static_cast<float>(LevelData.SkillCost[GameState.World - 1][1]);
}

bool AutoPlayer::MakeAMove() {
    const float share = GameState.Health / GameState.HealthMax;
    const int poison = GameState.Poisoned ? GameState.PoisonStackCount * GameState.PoisonStrength : 0;
    const bool ails = GameState.WeakenCount > 0 ||
                      static_cast<float>(poison * GameState.PoisonTurns) > 0.3f * GameState.Health;
    if (ails && CanCure()) hands.Press(1);
    // New cells heal more than the poison takes; old ones do not.
    if (poison > 0 && style.counts && Explore()) return true;
    if (FightBoss() || Take() || GoShopping() || Talk()) return true;
    if (share < style.patience && Explore()) return true;
    return Fight(style.boldness) || Explore() || Fight(1) || UsePortal() || Force();
}

bool AutoPlayer::Fight(float mostCost) {
    std::optional<GridPoint> best;
    float bestValue = -100;
    ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what != What::Monster) return;
        const CellRecord monster = ParseCell(cell);
        float value = 0;
        if (style.counts) {
            const Forecast end = tactics->Foresee(WayOfAttack(cell), GameState.Health, false);
            if (end.healthLeft <= 0) return;
            float cost = (GameState.Health - end.healthLeft) / GameState.HealthMax;
            if (!CanCure()) {
                cost +=
                    0.6f * static_cast<float>(end.weakenings) + 0.5f * end.laterLoss / GameState.HealthMax;
            }
            if (cost > mostCost && !end.levelUp) return;
            const float gain = 10.0f * static_cast<float>(monster.Value[2] + 20 * (GameState.World - 1)) /
                               static_cast<float>(GameState.ExperienceNeeded);
            value = gain - cost;
        } else {
            const int ahead = monster.Value[2] + 20 * (GameState.World - 1) - GameState.HeroLevel;
            if (ahead > (mostCost < 1 ? 0 : 1)) return;
            value = -0.01f * static_cast<float>(look.distance);
        }
        value -= 0.002f * static_cast<float>(look.distance) + random.Range(0.0f, 0.15f);
        if (value <= bestValue) return;
        bestValue = value;
        best = cell;
    });
    if (!best) return false;
    if (!style.counts) DrinkUpTo(0.6f);
    return Attack(*best);
}

void AutoPlayer::DrinkUpTo(float share) {
    while (GameState.HealPotionCount > 0 && GameState.Health < share * GameState.HealthMax)
        hands.Drink(Potion::Health);
}

// Drinks as much as it takes to win. False: it would not help.
bool AutoPlayer::DrinkFor(GridPoint monster) {
    const auto potion = static_cast<float>(LevelData.HealPotionAmount[GameState.World - 1]);
    for (int drunk = 0; drunk <= GameState.HealPotionCount; ++drunk) {
        const float health =
            std::min(GameState.Health + potion * static_cast<float>(drunk), GameState.HealthMax);
        if (tactics->Foresee(WayOfAttack(monster), health, true).healthLeft <= 0) continue;
        for (; drunk > 0; --drunk) hands.Drink(Potion::Health);
        return true;
    }
    return false;
}

bool AutoPlayer::FightBoss() {
    const std::optional<GridPoint> boss = Nearest([](GridPoint cell, What what) {
        return what == What::Monster && ParseCell(cell).Value[2] >= GameState.BossLevel;
    });
    if (!boss) return false;
    const CellRecord monster = ParseCell(*boss);
    if (style.counts ? !DrinkFor(*boss)
                     : GameState.HeroLevel < monster.Value[2] + 2 + 20 * (GameState.World - 1))
        return false;
    if (!style.counts) DrinkUpTo(0.8f);
    return Attack(*boss, true);
}

bool AutoPlayer::FightStrengthened() {
    std::optional<GridPoint> best;
    ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what != What::Monster || best) return;
        if (DrinkFor(cell)) best = cell;
    });
    return best && Attack(*best, true);
}

bool AutoPlayer::Take() {
    const std::optional<GridPoint> thing = Nearest([](GridPoint cell, What what) {
        if (what == What::Thing) return true;
        const int item = ParseCell(cell).Value[1];
        return what == What::Door && GameState.KeyCounts[(item - 11) / 2] > 0;
    });
    return thing && GoTo(*thing);
}

bool AutoPlayer::Explore() {
    const std::optional<GridPoint> edge = Nearest([this](GridPoint cell, What what) {
        if (what != What::Floor) return false;
        for (int column = cell.x - 1; column <= cell.x + 1; ++column) {
            for (int row = cell.y - 1; row <= cell.y + 1; ++row) {
                if (LevelData.CellCovered[column][row]) return true;
            }
        }
        return false;
    });
    return edge && GoTo(*edge);
}

bool AutoPlayer::GoShopping() {
    const std::optional<GridPoint> shop = Nearest([this](GridPoint cell, What what) {
        if (what != What::Shop) return false;
        const bool school = ParseCell(cell).Value[1] == 6;
        if (school && GameState.WeakenCount > 0 && GameState.SkillPoints >= 40) return true;
        if (school) return GameState.SkillPoints >= 50 && GameState.SkillTier == 0;
        return tactics->WantsToBuy();
    });
    if (!shop) return false;
    GoTo(*shop);
    if (ParseCell(*shop).Value[1] == 6) {
        if (GameState.WeakenCount > 0)
            hands.BuyCure();
        else
            hands.Learn(4 * GameState.HeroClass + 2);
        return true;
    }
    tactics->Buy();
    return true;
}

// Takes one of the two offers; who sells must wait until he can pay.
bool AutoPlayer::Talk() {
    const std::optional<GridPoint> figure = Nearest([](GridPoint cell, What what) {
        return what == What::Figure && (ParseCell(cell).Value[1] < 30 || GameState.Coins >= 80);
    });
    if (!figure) return false;
    GoTo(*figure);
    hands.Choose(1 + random.Below(2));
    Look();
    return true;
}

// The one he has used least.
bool AutoPlayer::UsePortal() {
    std::optional<GridPoint> portal;
    ForEachInReach([&](GridPoint cell, const Seen& look) {
        const int used = visits[cell.x][cell.y];
        if (look.what == What::Portal && used < 20 && (!portal || used < visits[portal->x][portal->y]))
            portal = cell;
    });
    if (!portal) {
        // He stands on the only one: off it, and on again.
        const GridPoint hero = Hero();
        if (At(hero).what != What::Portal || ++visits[hero.x][hero.y] > 20) return false;
        const auto floor = Nearest([](GridPoint, What what) { return what == What::Floor; });
        return floor && GoTo(*floor);
    }
    ++visits[portal->x][portal->y];
    return GoTo(*portal);
}

bool AutoPlayer::Force() {
    if (style.counts && FightStrengthened()) return true;
    const std::optional<GridPoint> trap = Nearest([](GridPoint, What what) { return what == What::Trap; });
    const auto breakCost = static_cast<float>(BreakLoss());
    if (trap && GameState.Health > breakCost) return GoTo(*trap);
    // A wall that hides something; with the skill it costs no health.
    const std::optional<GridPoint> wall = Nearest([this](GridPoint cell, What what) {
        if (what != What::Wall) return false;
        for (const GridPoint side : sides) {
            const Seen& beside = At(cell + side);
            if (beside.what == What::Unknown || (beside.distance < 0 && beside.what != What::Wall))
                return true;
        }
        return false;
    });
    if (wall) {
        if (GameState.AbilityTier > 0 && GameState.Energy >= static_cast<float>(EnergyFor(BreakSkill)))
            hands.Press(BreakSkill);
        if (GameState.BreakAbilityArmed || GameState.Health > breakCost + 1) return GoTo(*wall);
    }
    // Rather fall than give up; the weakest first.
    std::optional<GridPoint> foe;
    const auto level = [](GridPoint cell) { return ParseCell(cell).Value[2]; };
    ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what == What::Monster && (!foe || level(cell) < level(*foe))) foe = cell;
    });
    DrinkUpTo(0.8f);
    return foe && Attack(*foe, true);
}
