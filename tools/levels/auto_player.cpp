#include "auto_player.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "rules/cells/choices.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/hero/ailments.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/monsters/monster_states.h"
#include "rules/turn/turn.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

namespace {

constexpr GridPoint sides[4] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
constexpr float smallRisk = 0.02f, fairRisk = 0.04f; // the chance to die in a fight

GridPoint HeroCell() {
    return InPlay.hero.cell;
}

bool IsOver(const Hands& hands) {
    return hands.IsWon() || InPlay.hero.health <= 0;
}

} // namespace

AutoPlayer::AutoPlayer(Hands& hands, PlayStyle style, std::uint64_t seed)
    : hands(hands), style(style), random(seed), board(hands),
      tactics(Tactics::For(hands, style.counts, random)) {
    board.Look();
}

bool AutoPlayer::Play(int mostTurns) {
    constexpr int mostRefused = 100; // after this many, poison makes every step deadly
    while (!IsOver(hands) && turns < mostTurns && refused < mostRefused) {
        tactics->LookAfterHimself();
        board.FindWays();
        AvoidDangers();
        if (!MakeAMove()) break;
    }
    return hands.IsWon();
}

// Avoids monsters that would defeat the hero, as long as there is another way.
void AutoPlayer::AvoidDangers() {
    board.ForgetDangers();
    if (!style.counts) return;
    for (const GridPoint monster : board.Monsters()) {
        if (board.At(monster).what != What::Monster) continue;
        const Forecast& end = Foresee(monster);
        if (end.falls < 0.2f && (end.weakenings == 0 || CanCure())) continue;
        board.MarkDanger(monster, InPlay.MonsterAt(monster)->state == MonsterStates::Idle ? 1 : 3);
    }
    if (board.HasDangers()) board.FindWays();
}

// Forecasts a fight with the present health. Remembers the answer until something has changed.
const Forecast& AutoPlayer::Foresee(GridPoint monster) {
    const Monster* entry = InPlay.MonsterAt(monster);
    const List<GridPoint> way = WayOfAttack(monster);
    const List<int> situation = {static_cast<int>(20 * InPlay.hero.health / InPlay.hero.healthMax),
                                 InPlay.hero.level,
                                 static_cast<int>(InPlay.hero.attack),
                                 static_cast<int>(InPlay.hero.defence),
                                 InPlay.hero.poisonTurns,
                                 PieceAt(monster).kind,
                                 PieceAt(monster).level,
                                 entry ? entry->health : 0,
                                 way.Count()};
    auto& [known, forecast] = forecasts[monster.x][monster.y];
    if (!InPlay.Rules().diceFights || known != situation) {
        known = situation;
        forecast = tactics->Foresee(InPlay, way, false);
    }
    return forecast;
}

void AutoPlayer::Do(GridPoint neighbour) {
    ++turns;
    if (style.counts) {
        tactics->Beware(neighbour);
        // The game also warns of dangers that the hero can't see.
        if (!InPlay.fight.on && WouldKillHero(InPlay, {HeroCell(), neighbour})) {
            board.At(neighbour).feared = InPlay.hero.health;
            ++refused;
            return;
        }
    }
    refused = 0;
    hands.Act(neighbour);
    // Leaves panels open if the player wants to use them.
    if (const What what = board.At(neighbour).what; what != What::Figure && what != What::Shop)
        hands.LeavePanel();
    board.Look();
    if (InPlay.fight.on) Battle(InPlay.foe.cell, false); // a monster has attacked
}

bool AutoPlayer::GoTo(GridPoint cell) {
    std::vector<GridPoint> way;
    for (GridPoint at = cell; at != HeroCell(); at = board.At(at).from) way.push_back(at);
    for (; !way.empty() && !IsOver(hands); way.pop_back()) {
        const bool monster = board.At(way.back()).what == What::Monster;
        if (SquaredDistance(HeroCell(), way.back()) != 1 || (monster && way.back() != cell))
            break; // a monster came between them
        if (monster)
            Battle(way.back(), false);
        else
            Do(way.back());
    }
    return true;
}

void AutoPlayer::Battle(GridPoint foe, bool allMeans) {
    ++fights;
    const int fought = tactics->Fight(foe, allMeans);
    if (fought == 0) board.At(foe).feared = InPlay.hero.health;
    turns += std::max(fought, 1);
    board.Look();
}

List<GridPoint> AutoPlayer::WayOfAttack(GridPoint monster) const {
    List<GridPoint> best = {board.At(monster).from, monster};
    for (const GridPoint side : sides) {
        List<GridPoint> way = {monster};
        for (GridPoint cell = monster + side; way.Count() <= ReachOfHero(InPlay) + 1; cell = cell + side) {
            const Seen& look = board.At(cell);
            if (look.what != What::Floor || look.distance < 0) break;
            way.insert(way.begin(), cell);
            const bool nearer = way.Count() == best.Count() && look.distance < board.At(best[0]).distance;
            if (way.Count() > best.Count() || nearer) best = way;
        }
    }
    return best;
}

bool AutoPlayer::IsAfterHim(GridPoint monster) const {
    const Monster* entry = InPlay.MonsterAt(monster);
    return InPlay.Rules().monstersMove && entry && entry->state >= MonsterStates::Watching &&
           MonsterStates::SightOfHero(InPlay, monster) != GridPoint();
}

// Attacks a hunting monster first.
bool AutoPlayer::MeetHunter() {
    std::optional<GridPoint> hunter;
    for (const GridPoint monster : board.Monsters()) {
        if (board.At(monster).what == What::Monster && board.At(monster).feared < InPlay.hero.health &&
            IsAfterHim(monster) && SquaredDistance(monster, HeroCell()) <= 16 &&
            (!hunter || SquaredDistance(monster, HeroCell()) < SquaredDistance(*hunter, HeroCell())))
            hunter = monster;
    }
    if (!hunter) return false;
    if (!style.counts || Foresee(*hunter).falls <= smallRisk) return Attack(*hunter);
    if (DrinkFor(*hunter, fairRisk)) return Attack(*hunter, true);
    // The hero walks away as long as there are covers, which heal him. Otherwise he had better strike first.
    const auto heals = [](GridPoint cell, What what) { return what == What::Floor && HasCovers(cell); };
    if (SquaredDistance(*hunter, HeroCell()) > 4 || board.Nearest(heals)) return false;
    DrinkUpTo(0.9f);
    return Attack(*hunter, true);
}

bool AutoPlayer::Attack(GridPoint foe, bool allMeans) {
    if (IsAfterHim(foe)) {
        Battle(foe, allMeans);
        return true;
    }
    const GridPoint stand = WayOfAttack(foe)[0];
    const int before = fights;
    if (stand != HeroCell()) GoTo(stand);
    // The monster may have moved, or another one has stopped the hero.
    if (HeroCell() == stand && fights == before && !IsOver(hands) && board.At(foe).what == What::Monster)
        Battle(foe, allMeans);
    return true;
}

bool AutoPlayer::CanCure() const {
    const auto energy = static_cast<float>(EnergyFor(InPlay, CureSkill));
    return InPlay.hero.energySkills >= 2 && InPlay.hero.energyMax >= energy &&
           (InPlay.hero.energyPotions > 0 || InPlay.hero.energy >= energy);
}

bool AutoPlayer::MakeAMove() {
    const float share = InPlay.hero.health / InPlay.hero.healthMax;
    const int poison = PoisonDose(InPlay);
    const bool ails = InPlay.hero.weakenings > 0 ||
                      static_cast<float>(poison * InPlay.hero.poisonTurns) > 0.3f * InPlay.hero.health;
    if (ails && CanCure()) {
        if (InPlay.hero.energy < static_cast<float>(EnergyFor(InPlay, CureSkill)))
            hands.Drink(Potion::Energy);
        hands.Press(CureSkill);
    }
    if (InPlay.hero.burnTurns > 0 && style.counts && PutOutFire()) return true;
    if (MeetHunter()) return true;
    // Uncovered cells heal more than the poison takes. Walking on open cells doesn't heal.
    if (poison > 0 && style.counts) {
        const bool deadly = static_cast<float>(poison * InPlay.hero.poisonTurns) >= InPlay.hero.health;
        if (deadly && board.HasDangers()) {
            board.ForgetDangers();
            board.FindWays();
        }
        if (Explore(deadly)) return true;
    }
    if (FightBoss() || Take() || GoShopping() || Talk()) return true;
    if (share < style.patience && Explore(!style.counts)) return true;
    // There may be weaker monsters beyond a portal. The hero comes back for the others.
    return Fight(style.boldness) || Explore(!style.counts) || Fight(1) || FightStrengthened() || Dare(0.3f) ||
           Explore() || UsePortal(4) || Dare(0.6f) || UsePortal(20) || Force() || UsePortal(30);
}

bool AutoPlayer::Fight(float mostCost) {
    std::optional<GridPoint> best;
    float bestValue = -100;
    const bool dice = InPlay.Rules().diceFights;
    board.ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what != What::Monster) return;
        const Piece monster = PieceAt(cell);
        float value = 0;
        if (style.counts) {
            const Forecast& end = Foresee(cell);
            if (end.falls > (mostCost < 1 ? smallRisk : fairRisk) ||
                (end.weakenings > 0 && dice && !CanCure()))
                return;
            float cost = (InPlay.hero.health - end.usualHealth) / InPlay.hero.healthMax + 5 * end.falls;
            if (!CanCure()) {
                cost +=
                    0.6f * static_cast<float>(end.weakenings) + 0.5f * end.laterLoss / InPlay.hero.healthMax;
            }
            if (cost > mostCost && !end.levelUp) return;
            const float gain = 10.0f * static_cast<float>(monster.level + LevelsBefore(InPlay.world)) /
                               static_cast<float>(ExperienceNeeded(InPlay));
            value = gain - cost;
        } else {
            const int ahead = monster.level + LevelsBefore(InPlay.world) - InPlay.hero.level;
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
    while (InPlay.hero.healPotions > 0 && InPlay.hero.health < share * InPlay.hero.healthMax)
        hands.Drink(Potion::Health);
}

// Drinks as many potions as are needed to win. False: they would not be enough.
bool AutoPlayer::DrinkFor(GridPoint monster, float mostRisk) {
    Game refreshed = InPlay;
    for (int drunk = 0; drunk <= InPlay.hero.healPotions; ++drunk, Drink(refreshed, Potion::Health)) {
        // Two forecasts: the player asks again after each move, and a single one would be lucky in the end.
        const auto isSafe = [&] {
            return tactics->Foresee(refreshed, WayOfAttack(monster), true).falls <= mostRisk;
        };
        if (!isSafe() || !isSafe()) continue;
        for (; drunk > 0; --drunk) hands.Drink(Potion::Health);
        return true;
    }
    return false;
}

bool AutoPlayer::FightBoss() {
    const std::optional<GridPoint> boss = board.Nearest([](GridPoint cell, What what) {
        return what == What::Monster && PieceAt(cell).level >= InPlay.level.bossLevel;
    });
    if (!boss) return false;
    const Piece monster = PieceAt(*boss);
    if (style.counts ? !DrinkFor(*boss, smallRisk)
                     : InPlay.hero.level < monster.level + 2 + LevelsBefore(InPlay.world))
        return false;
    if (!style.counts) DrinkUpTo(0.8f);
    return Attack(*boss, true);
}

bool AutoPlayer::FightStrengthened() {
    if (!style.counts) return false;
    std::optional<GridPoint> best;
    board.ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what != What::Monster || best || (Foresee(cell).weakenings > 0 && !CanCure())) return;
        if (DrinkFor(cell, fairRisk)) best = cell;
    });
    return best && Attack(*best, true);
}

bool AutoPlayer::Take() {
    const bool wary =
        style.counts && InPlay.Rules().hidesThings && InPlay.hero.health < 0.8f * InPlay.hero.healthMax;
    const std::optional<GridPoint> thing = board.Nearest([=](GridPoint cell, What what) {
        if (what == What::Door) return InPlay.hero.keys[(PieceAt(cell).kind - 11) / 2] > 0;
        if (what != What::Thing || !wary) return what == What::Thing;
        const Piece thing = PieceAt(cell); // coins could be a monster in disguise
        return !thing.IsMonster() && thing.kind != ItemKinds::Coins;
    });
    return thing && GoTo(*thing);
}

// Goes to water if it is near enough, otherwise to covers, which heal.
bool AutoPlayer::PutOutFire() {
    // Not always to the same water, otherwise the hero could never leave it.
    const std::optional<GridPoint> water = board.Nearest([this](GridPoint cell, What what) {
        return what == What::Floor && InPlay.cells.terrain[cell] == Terrains::Water &&
               board.At(cell).distance <= InPlay.hero.burnTurns && visits[cell.x][cell.y] < 2;
    });
    if (!water) return Explore();
    ++visits[water->x][water->y];
    return GoTo(*water);
}

bool AutoPlayer::Explore(bool throughDangers) {
    const std::optional<GridPoint> edge = board.Nearest([&](GridPoint cell, What what) {
        if (what != What::Floor || (!throughDangers && board.At(cell).danger)) return false;
        return HasCovers(cell);
    });
    if (edge) return GoTo(*edge);
    // The covers around the hero open when he takes a step and comes back.
    const std::optional<GridPoint> beside =
        board.Nearest([](GridPoint, What what) { return what == What::Floor; });
    return HasCovers(HeroCell()) && beside && GoTo(*beside);
}

bool AutoPlayer::GoShopping() {
    const std::optional<GridPoint> shop = board.Nearest([this](GridPoint cell, What what) {
        if (what != What::Shop) return false;
        const bool school = PieceAt(cell).kind == ItemKinds::SkillShop;
        // A single weakening is not worth a long walk.
        const bool needsCure = InPlay.hero.weakenings > (board.At(cell).distance <= 12 ? 0 : 1);
        if (school && needsCure && InPlay.hero.skillPoints >= 40) return true;
        if (school) return InPlay.hero.skillPoints >= 50 && InPlay.hero.skillTier == 0;
        return tactics->WantsToBuy();
    });
    if (!shop) return false;
    GoTo(*shop);
    if (HeroCell() != *shop || IsOver(hands)) return true; // a monster has stopped the hero
    if (PieceAt(*shop).kind != ItemKinds::SkillShop)
        tactics->Buy();
    else if (InPlay.hero.weakenings > 0)
        hands.BuyCure();
    else
        hands.Learn(4 * InPlay.hero.heroClass +
                    (InPlay.hero.skillTree == 1 ? 0 : 2)); // in the branch that he has chosen
    hands.LeavePanel();
    return true;
}

// An offer that the hero can pay and that is better than a fight. 0: there is none.
int AutoPlayer::ChooseOffer(GridPoint figure) {
    const Thing talker = InPlay.cells.things[figure];
    const int purse = PurseOf(InPlay, CurrencyOf(InPlay, talker.kind));
    const int first = 1 + random.Below(2);
    for (const int option : {first, 3 - first}) {
        const Offer offer = OfferOf(InPlay, talker, option);
        if (!offer.IsEmpty() && offer.price <= purse && (offer.summons == 0 || !style.counts)) return option;
    }
    return 0;
}

bool AutoPlayer::Talk() {
    const std::optional<GridPoint> figure = board.Nearest(
        [this](GridPoint cell, What what) { return what == What::Figure && ChooseOffer(cell) != 0; });
    if (!figure) return false;
    const int option = ChooseOffer(*figure);
    GoTo(*figure);
    if (board.At(*figure).what == What::Figure && SquaredDistance(HeroCell(), *figure) == 1)
        hands.Choose(option);
    board.Look();
    return true;
}

bool AutoPlayer::LeadsOn(GridPoint cell) const {
    std::vector<GridPoint> behind = {cell};
    for (std::size_t next = 0; next < behind.size(); ++next) {
        for (const GridPoint side : sides) {
            const GridPoint beside = behind[next] + side;
            const Seen& look = board.At(beside);
            if (look.distance >= 0 || look.what == What::Wall || look.what == What::Blocked) continue;
            if (look.what != What::Floor && look.what != What::Trap) return true;
            if (std::ranges::find(behind, beside) == behind.end()) behind.push_back(beside);
        }
    }
    return false;
}

// Uses the portal with the fewest visits. Also enters a tent in a narrow passage, because the way behind it
// opens then.
bool AutoPlayer::UsePortal(int mostOften) {
    std::optional<GridPoint> portal;
    board.ForEachInReach([&](GridPoint cell, const Seen& look) {
        const int used = visits[cell.x][cell.y];
        const bool leads = look.what == What::Portal || (look.what == What::Shop && LeadsOn(cell));
        if (leads && used < mostOften && (!portal || used < visits[portal->x][portal->y])) portal = cell;
    });
    if (!portal) {
        // The hero is on the only portal, so he steps off and on again.
        const GridPoint hero = HeroCell();
        if (board.At(hero).what != What::Portal || ++visits[hero.x][hero.y] > mostOften) return false;
        const auto floor = board.Nearest([](GridPoint, What what) { return what == What::Floor; });
        return floor && GoTo(*floor);
    }
    ++visits[portal->x][portal->y];
    return GoTo(*portal);
}

// Attacks the monster with the smallest risk.
bool AutoPlayer::Dare(float mostRisk) {
    if (!style.counts && mostRisk < 1) return false;
    std::optional<GridPoint> foe;
    float least = 2; // chance to die
    board.ForEachInReach([&](GridPoint cell, const Seen& look) {
        if (look.what != What::Monster) return;
        const Forecast end = tactics->Foresee(InPlay, WayOfAttack(cell), true);
        const float risk = end.falls + (CanCure() ? 0.0f : 0.25f * static_cast<float>(end.weakenings)) +
                           0.001f * static_cast<float>(PieceAt(cell).level);
        if (risk >= least) return;
        least = risk;
        foe = cell;
    });
    if (!foe || (least > mostRisk && mostRisk < 1)) return false;
    DrinkUpTo(0.8f);
    return Attack(*foe, true);
}

bool AutoPlayer::Force() {
    // If no free way leads on, there may be a hidden trap. Fire burns on, so the hero breaks walls before he
    // goes there a third time.
    const auto goToTrap = [&](int mostOften) {
        const std::optional<GridPoint> trap = board.Nearest([&](GridPoint cell, What what) {
            return (what == What::Trap || (what == What::Floor && !CanWalkOn(InPlay, cell))) &&
                   visits[cell.x][cell.y] < mostOften && LeadsOn(cell);
        });
        if (trap) ++visits[trap->x][trap->y];
        return trap && GoTo(*trap);
    };
    DrinkUpTo(0.8f);
    if (Take()) return true; // coins that could be a monster
    if (InPlay.hero.health > static_cast<float>(BreakLoss(InPlay)) && goToTrap(2)) return true;
    // Breaks a wall with something behind it. This costs no health with the skill.
    const std::optional<GridPoint> wall = board.Nearest([this](GridPoint cell, What what) {
        if (what != What::Wall) return false;
        for (const GridPoint side : sides) {
            const Seen& beside = board.At(cell + side);
            if (beside.what == What::Unknown || (beside.distance < 0 && beside.what != What::Wall))
                return true;
        }
        return false;
    });
    if (wall) {
        if (InPlay.hero.energySkills > 0 &&
            InPlay.hero.energy >= static_cast<float>(EnergyFor(InPlay, BreakSkill)))
            hands.Press(BreakSkill);
        // Trying costs nothing: the game warns of a deadly step, and the wall may be a monster.
        return GoTo(*wall);
    }
    return Dare(1) || goToTrap(LongestGame); // a deadly risk is better than giving up
}
