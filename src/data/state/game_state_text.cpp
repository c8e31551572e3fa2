// Writes the shared state as text, for debugging.
#include "data/state/game_state.h"
#include "data/tables/player_options.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/program/app.h"

#include <string_view>

namespace {

std::string Show(int value) {
    return ToText(value);
}
std::string Show(float value) {
    return ToText(value);
}
std::string Show(BoardStart value) {
    return ToText(static_cast<int>(value));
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
std::string Show(const PngPicture& value) {
    return ToText(static_cast<int>(value.bytes.size())) + " bytes";
}

std::string Show(const Fight& fight);
std::string Show(const Foe& foe);
std::string Show(const WayLosses& losses);
std::string Show(const BoardRecord& board);
std::string Show(const BoardSlot& slot);
std::string Show(const MenuChoice& choice);

template<class T> std::string Show(const std::optional<T>& value) {
    return value ? Show(*value) : "null";
}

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

template<class... Values> std::string Joined(const Values&... values) {
    std::string text;
    ((text += (text.empty() ? "(" : " ") + Show(values)), ...);
    return text + ")";
}

std::string Show(const Fight& fight) {
    return Joined(fight.on, fight.firstBlow, fight.opens, fight.monsterDice, fight.way, fight.home,
                  fight.steps.heroAttack, fight.steps.heroDefence, fight.steps.monsterAttack,
                  fight.steps.monsterDefence);
}

std::string Show(const WayLosses& losses) {
    return Joined(losses.poison, losses.burn);
}

std::string Show(const Foe& foe) {
    return Joined(foe.cell, foe.kind, foe.person, foe.localLevel, foe.level, foe.world, foe.grade,
                  foe.statGrade, foe.health, foe.healthMax, foe.attackBase, foe.attack, foe.attackBonus,
                  foe.defenceBase, foe.defenceBonus, foe.defence, foe.poisoned, foe.isBoss);
}

std::string Show(const BoardSlot& slot) {
    return Joined(slot.title, slot.note);
}

std::string Show(const MenuChoice& choice) {
    return Joined(choice.heroClass, choice.firstLooks, choice.hard);
}

std::string Show(const BoardRecord& board) {
    return Joined(board.saveExists);
}

// `names` is the source text of the macro's arguments.
template<class... Values> void AddLines(std::string& text, std::string_view names, const Values&... values) {
    const auto addLine = [&](const auto& value) {
        std::size_t end = names.find(',');
        text += std::string(names.substr(0, end)) + " = " + Show(value) + "\n";
        if (end != std::string_view::npos) names.remove_prefix(end + 2);
    };
    (addLine(values), ...);
}

} // namespace

std::string GameStateData::Describe() const {
    std::string text;
#define FIELDS(...) AddLines(text, #__VA_ARGS__, __VA_ARGS__)
    FIELDS(game.mode, toOpen.origin, game.hard, toOpen.scene, game.level.sizeCode, game.level.width,
           game.level.height, game.world, game.worldInPlay, game.worldOfGoods, game.savesLeft, toOpen.start,
           game.boardWon);
    FIELDS(toOpen.levelText, toOpen.startText, game.level.title, game.level.note, game.level.author,
           game.level.stamp, game.level.modeIndex, game.level.bossLevel, game.level.bossKind,
           game.level.style, game.level.signs, game.level.signsRead, game.level.givers, game.level.friends,
           game.level.merchants, game.level.traders, game.level.summoners);
    FIELDS(game.level.tileTheme, game.level.tileVariant, look.viewX, look.viewY, look.zoom);
    FIELDS(game.hero.heroClass, game.hero.figure, progress.chosen, progress.heroNames, game.hero.name,
           progress.heroesUnlocked, game.hero.level, game.hero.experience, game.hero.health,
           game.hero.healthMax, game.hero.ownHealth, game.hero.energy, game.hero.energyMax,
           game.hero.ownEnergy, game.hero.healthBonusPercent, game.hero.energyBonusPercent,
           game.hero.attackBase, game.hero.attackBonus, game.hero.attackSteps, game.hero.attack,
           game.hero.defenceBase, game.hero.defenceBonus, game.hero.defenceSteps, game.hero.defence,
           game.hero.growsMost, game.hero.coins, game.hero.skillPoints);
    FIELDS(game.hero.cell, look.pointedAt, game.hero.wayLosses, game.hero.caughtFire);
    FIELDS(game.hero.halved, game.hero.healthTaken, game.hero.energyTaken, game.hero.poisonDoses,
           game.hero.poisonStrength, game.hero.poisonTurns, game.hero.burnTurns, game.hero.weakenings,
           game.hero.regenerationTurns);
    FIELDS(game.hero.energySkills, game.run.skillsUsed, game.hero.breakArmed, game.hero.strikeArmed,
           game.hero.healPotions, game.hero.energyPotions, game.hero.hasBigHeal, game.hero.bought,
           game.hero.keys);
    FIELDS(game.hero.skillTree, game.hero.skillTier, game.hero.skillsTaken, game.hero.resistsPoison,
           game.hero.resistsWeakening);
    FIELDS(game.hero.wornCharges, game.hero.bonuses.attack, game.hero.bonuses.defence,
           game.hero.bonuses.attackSteps, game.hero.bonuses.defenceSteps, game.hero.bonuses.attackOnRats,
           game.hero.bonuses.reach, game.hero.bonuses.venom, game.hero.bonuses.knowsRats,
           game.hero.bonuses.poisons, game.hero.bonuses.moreCoins, game.hero.bonuses.healsByVictory,
           game.hero.bonuses.keepsKeys, game.hero.bonuses.seesAll, game.hero.bonuses.burnsHalf,
           game.hero.bonuses.poisonedHalf, game.hero.poisonAttackDamage);
    FIELDS(game.hero.bag, progress.bagsNormal, progress.bagsHard, progress.foundNormal, progress.foundHard);
    FIELDS(game.hero.diceSetRow, progress.loadout, game.hero.dice, progress.ownedDice, progress.newDice,
           game.hero.action, game.hero.armedPlace, game.hero.charges, game.hero.wardsOffWeakening,
           game.hero.wardsOffPoison, game.hero.reachesFarther, game.hero.ghostStrikeReady, game.hero.unseen);
    FIELDS(progress.boards, game.fight, game.foe, game.hero.monsterAttackMalus);
    FIELDS(game.litCells, game.run.knownFlasks, game.run.knownScrolls, toOpen.monsters.promotedColumns,
           toOpen.monsters.promotedRows, toOpen.monsters.states, toOpen.monsters.tiers);
    FIELDS(game.run.defeated, game.run.attackItems, game.run.defenceItems, game.run.damageDealt,
           game.run.damageTaken, game.run.actionsUsed, game.run.endCause, progress.recordsNormal,
           progress.recordsHard, progress.newRecordRank, progress.newRecordPending, progress.newRecordHard);
    FIELDS(toOpen.recordName, game.courseLevel, progress.levelsReached, progress.levelsLastPlayed,
           progress.hardCourseOpen, progress.puzzlesOpen, progress.questOpen, progress.firstVisits);
    FIELDS(game.run.levels, game.run.place, game.run.specialLevelsTaken, game.run.raisedForThisBoard,
           game.run.worldIntroShown);
    FIELDS(toOpen.campaignText, game.campaign.title, toOpen.campaignLevels, toOpen.campaignStories,
           game.campaign.place, game.campaign.levelCount, game.campaign.number, progress.lastOpenCampaign);
    FIELDS(editing.firstHeroLevel, editing.pieceCarried, editing.fileWasPicked, editing.recordWasPicked,
           editing.listTab, editing.zoom, editing.campaign, progress.slots);
    FIELDS(player.name, player.account, player.restricted, progress.stamp, player.address);
    FIELDS(player.changed);
    FIELDS(visiting.id, visiting.rating, visiting.tagA, visiting.tagB, visiting.nextAddress,
           visiting.placeInList, progress.recentBoards, progress.ratedBoards, progress.keptTexts,
           progress.keptNames, progress.keptSizes, progress.keptWorlds, progress.keptIds,
           progress.keptPreviews);
    for (const PlayerOption& option : PlayerOptions())
        std::visit([&](auto value) { AddLines(text, option.name, settings.*value); }, option.value);
    FIELDS(settings.shakes);
    FIELDS(progress.unusedValue);
#undef FIELDS
    return text;
}

[[maybe_unused]] static const bool answersState =
    App::AddCommand("state", [](const std::string& file) { Files::Replace(file, GameState.Describe()); });
