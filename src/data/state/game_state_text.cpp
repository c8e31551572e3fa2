// Writes the shared state as text, for debugging and for tests that compare it.
#include "data/state/game_state.h"
#include "data/tables/player_options.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/program/app.h"

#include <string_view>
#include <type_traits>

struct AnyField { // only for CountFields
    template<class T> operator T() const;
};

namespace {

struct Lines {
    std::string text;
};
template<class T>
concept HasFields = requires(Lines& lines, const T& of) {
    AddFields(lines, "", of);
};

// ---- values ----

std::string Show(int value) {
    return ToText(value);
}
std::string Show(std::uint64_t value) {
    return std::to_string(value);
}
std::string Show(float value) {
    return ToText(value);
}
std::string Show(bool value) {
    return value ? "true" : "false";
}
std::string Show(const std::string& value) {
    return Replaced(value, "\n", "\\n");
}
std::string Show(GridPoint value) {
    return ToText(value.x) + "," + ToText(value.y);
}
std::string Show(const Bag& value) {
    return TextOf(value);
}
std::string Show(const RandomSource& value) {
    return Show(value.State());
}

template<class Enum>
requires std::is_enum_v<Enum> std::string Show(Enum value) {
    return ToText(static_cast<int>(value));
}

template<HasFields Struct> std::string Show(const Struct& value) {
    Lines lines;
    AddFields(lines, "", value);
    lines.text.pop_back(); // the end of the last line
    return "(" + Replaced(lines.text, "\n", "; ") + ")";
}

template<class T> std::string Show(const std::optional<T>& value);

template<class Elements>
requires requires(const Elements& elements) {
    elements.begin();
    elements[0];
}
std::string Show(const Elements& elements) {
    std::string text;
    for (long i = 0; i < static_cast<long>(elements.size()); ++i)
        text += (i > 0 ? ", " : "") + Show(elements[i]);
    return "[" + text + "]";
}

template<class T> std::string Show(const std::optional<T>& value) {
    return value ? Show(*value) : "null";
}

// ---- structs ----

// A base counts as one field.
template<class Struct, class... Fields> constexpr std::size_t CountFields() {
    if constexpr (requires { Struct{Fields()..., AnyField()}; })
        return CountFields<Struct, Fields..., AnyField>();
    else
        return sizeof...(Fields);
}

struct Hidden {
    explicit Hidden(const auto&) {}
};
template<class T> const T& Base(const T& of) {
    return of;
}

// `names` is the source text of the values: "of.cell, of.health".
template<class Struct, class... Values>
void AddAll(Lines& lines, const std::string& owner, std::string_view names, const Values&... values) {
    static_assert(sizeof...(Values) == CountFields<Struct>(), "FIELDS lacks a field of this struct");
    const auto add = [&]<class T>(const T& value) {
        const std::string_view field = names.substr(0, names.find(','));
        names.remove_prefix(std::min(field.size() + 2, names.size()));
        const std::size_t dot = field.find('.');
        const std::string name = owner + std::string(dot == field.npos ? "" : field.substr(dot));
        if constexpr (HasFields<T>)
            AddFields(lines, name, value);
        else if constexpr (!std::is_same_v<T, Hidden>)
            lines.text += name.substr(1) + " = " + Show(value) + "\n";
    };
    (add(values), ...);
}

// Lists all fields of a struct; it does not compile if one is missing. Hidden are secrets, what would make
// the text too long, and what a board that is built again need not have the same.
#define FIELDS(Struct, ...)                                                                                  \
    void AddFields(Lines& lines, const std::string& owner, const Struct& of) {                               \
        AddAll<Struct>(lines, owner, #__VA_ARGS__, __VA_ARGS__);                                             \
    }

FIELDS(Piece, of.what, of.kind, of.level, of.number, of.loose, of.world, of.grade, of.strength, of.boss,
       Hidden(of.tier))
FIELDS(MonsterNature, of.kind, of.person, of.level, of.localLevel, of.world, of.grade, of.statGrade, of.tier,
       of.isBoss)
FIELDS(Monster, Base<MonsterNature>(of), Hidden(of.number), of.cell, of.drawn, of.state, of.stateTurns,
       of.readyToStrike, of.health, of.met)
FIELDS(Foe, Base<MonsterNature>(of), of.cell, of.health, of.healthMax, of.attackBase, of.attack,
       of.attackBonus, of.defenceBase, of.defenceBonus, of.defence, of.poisoned)
FIELDS(FightSteps, of.heroAttack, of.heroDefence, of.monsterAttack, of.monsterDefence)
FIELDS(Fight, of.on, of.firstBlow, of.way, of.home, of.opens, of.monsterDice, of.steps, of.landed,
       Hidden(of.healthBefore))

FIELDS(HeroBonuses, of.attack, of.defence, of.attackSteps, of.defenceSteps, of.attackOnRats, of.reach,
       of.venom, of.knowsRats, of.poisons, of.moreCoins, of.healsByVictory, of.keepsKeys, of.seesAll,
       of.burnsHalf, of.poisonedHalf)
FIELDS(WayLosses, of.poison, of.burn)
FIELDS(Hero, of.cell, of.keys, of.monsterAttackMalus, of.heroClass, of.figure, of.name, of.level,
       of.experience, of.health, of.energy, of.ownHealth, of.ownEnergy, of.healthBonusPercent,
       of.energyBonusPercent, of.attackBase, of.defenceBase, of.attackSteps, of.defenceSteps, of.growsMost,
       of.bonuses, of.healthMax, of.energyMax, of.healthTaken, of.energyTaken, of.attackBonus,
       of.defenceBonus, of.attack, of.defence, of.poisonAttackDamage, of.bag, of.coins, of.skillPoints,
       of.halved, of.poisonDoses, of.poisonStrength, of.poisonTurns, of.burnTurns, of.caughtFire,
       of.wayLosses, of.weakenings, of.regenerationTurns, of.energySkills, of.breakArmed, of.strikeArmed,
       of.healPotions, of.energyPotions, of.hasBigHeal, of.bought, of.skillTree, of.skillTier, of.skillsTaken,
       of.venomDoublings, of.resistsPoison, of.resistsWeakening, of.wornCharges, of.diceSetRow, of.dice,
       of.action, of.armedPlace, of.charges, of.wardsOffWeakening, of.wardsOffPoison, of.reachesFarther,
       of.ghostStrikeReady, of.unseen)

FIELDS(Level, of.sizeCode, of.width, of.height, of.title, of.note, of.author, of.stamp, of.modeIndex,
       of.bossLevel, of.bossKind, of.style, of.signs, of.signsRead, of.givers, of.friends, of.merchants,
       of.traders, of.summoners, of.tileTheme, of.tileVariant)
FIELDS(Run, of.skillsUsed, of.defeated, of.attackItems, of.defenceItems, of.damageDealt, of.damageTaken,
       of.actionsUsed, of.endCause, of.levels, of.place, of.specialLevelsTaken, of.raisedForThisBoard,
       of.worldIntroShown, of.knownFlasks, of.knownScrolls)
FIELDS(Campaign, of.title, of.place, of.levelCount, of.number)
// LevelTextOf writes the cells.
FIELDS(Game, Hidden(of.cells), of.litCells, of.monsters, Hidden(of.monstersSoFar), of.hero, of.level, of.run,
       of.campaign, of.mode, of.hard, of.world, of.worldInPlay, of.worldOfGoods, of.savesLeft, of.boardWon,
       of.levelWaits, of.courseLevel, of.luck, of.fight, of.foe, Hidden(of.known))

FIELDS(SavedMonsters, Hidden(of.health), of.states, of.tiers, of.promotedColumns, of.promotedRows, of.fight,
       of.fightDice, of.fightBonuses)
FIELDS(BoardToOpen, of.origin, of.scene, of.start, of.levelText, of.startText, of.startBag,
       Hidden(of.safeState), of.campaignLevels, of.campaignStories, of.recordName, of.campaignText,
       of.monsters)

FIELDS(Discoveries, of.foundNormal, of.foundHard, of.levelsReached, of.lastOpenCampaign)
FIELDS(MenuChoice, of.heroClass, of.firstLooks, of.hard)
FIELDS(BoardSlot, of.title, of.note)
FIELDS(SavedLevel, of.id, of.title, of.text, of.size, of.world, Hidden(of.preview))
FIELDS(PlayerProgress, Base<Discoveries>(of), of.boardsOver, of.chosen, of.heroNames, of.heroesUnlocked,
       of.bagsNormal, of.bagsHard, of.savedBagIsOld, of.loadout, of.ownedDice, of.newDice, of.recordsNormal,
       of.recordsHard, of.newRecordRank, of.newRecordPending, of.newRecordHard, of.levelsLastPlayed,
       of.hardCourseOpen, of.puzzlesOpen, of.questOpen, of.firstVisits, of.stamp, of.slots, of.recentBoards,
       of.savedLevels, of.endingsTold, of.unusedValue)

void AddFields(Lines& lines, const std::string& owner, const PlayerSettings& of) {
    for (const PlayerOption& option : PlayerOptions()) {
        const auto show = [&](auto value) { return Show(of.*value); };
        lines.text += (owner + "." + option.name).substr(1) + " = " + std::visit(show, option.value) + "\n";
    }
}
FIELDS(AccountState, of.name, of.account, Hidden(of.password), of.restricted, of.address, of.changed)
FIELDS(EditorState, of.firstHeroLevel, of.pieceCarried, of.fileWasPicked, of.recordWasPicked, of.listTab,
       of.zoom, of.boardFile, of.campaign)
FIELDS(VisitedBoard, of.id, of.rating, of.tagA, of.tagB, of.nextAddress, of.placeInList)
FIELDS(BoardViewState, of.viewX, of.viewY, of.zoom, of.pointedAt)
FIELDS(GameStateValues, of.game, of.toOpen, of.progress, of.settings, of.player, of.editing, of.visiting,
       of.look)
#undef FIELDS

} // namespace

std::string GameStateData::Describe() const {
    Lines lines;
    AddFields(lines, "", *this);
    return lines.text;
}

[[maybe_unused]] static const bool answersState =
    App::AddCommand("state", [](const std::string& file) { Files::Replace(file, GameState.Describe()); });
