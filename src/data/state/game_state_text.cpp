// The shared state as text, for those who want to see what the game is thinking.
#include "data/state/game_state.h"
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
std::string Show(const PngPicture& value) {
    return ToText(static_cast<int>(value.bytes.size())) + " bytes";
}

std::string Show(const Fight& fight);
std::string Show(const Foe& foe);
std::string Show(const HeroMove& move);
std::string Show(const BoardRecord& board);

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
    return Joined(fight.On, fight.FirstBlow, fight.Opens, fight.MonsterDice, fight.Way, fight.Home,
                  fight.Below, fight.Steps.heroAttack, fight.Steps.heroDefence, fight.Steps.monsterAttack,
                  fight.Steps.monsterDefence);
}

std::string Show(const HeroMove& move) {
    return Joined(move.PoisonLoss, move.BurnLoss, move.CaughtFire);
}

std::string Show(const Foe& foe) {
    return Joined(foe.Entry, foe.Cell, foe.Kind, foe.Variant, foe.LocalLevel, foe.Level, foe.World, foe.Grade,
                  foe.StatGrade, foe.Health, foe.HealthMax, foe.AttackBase, foe.Attack, foe.AttackBonus,
                  foe.DefenceBase, foe.DefenceBonus, foe.Defence, foe.Poisoned, foe.IsBoss);
}

std::string Show(const BoardRecord& board) {
    return Joined(board.CourseLevelCount, board.SaveExists, board.VisitedCells, board.KnownFlasks,
                  board.KnownScrolls);
}

// Takes the names from the source text of the macro's arguments.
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
    FIELDS(Mode, BoardKind, PlayModeText, HardModeOn, NextSceneName, BoardSizeCode, BoardWidth, BoardHeight,
           World, CurrentWorld, AltWorld, RemainingSaveCount, BoardReady, NextStart, BoardWon);
    FIELDS(LevelText, LevelStartText, LevelTitle, LevelNote, LevelAuthor, LevelStamp, LevelModeIndex,
           BossLevel, BossKind, WorldStyle, MessageTexts, ChoiceRecords1, ChoiceRecords2, ChoiceRecords3,
           ChoiceRecords4, ChoiceRecords5);
    FIELDS(TileScheme, TileTheme, TileVariant, ObjectTheme, ViewX, ViewY, ZoomLevel);
    FIELDS(HeroClass, HeroClassName, HeroVoiceSuffix, VoicePitch, HeroClass0FirstLook, HeroClass1FirstLook,
           HeroClass2FirstLook, HeroClass3FirstLook, HeroClass4FirstLook, HeroNames, RunHeroName,
           HeroesUnlocked, HeroLevel, Experience, ExperienceNeeded, ExperienceCarry, Health, HealthMax,
           Energy, EnergyMax, HealthBonusPercent, EnergyBonusPercent, AttackBase, AttackBonus, AttackGear,
           Attack, DefenceBase, DefenceBonus, DefenceGear, Defence, ExtraHealthGrowth, ExtraEnergyGrowth,
           ExtraAttackGrowth, ExtraDefenceGrowth, Coins, SkillPoints);
    FIELDS(HeroCell, TargetCell, StopCell, StopStepCount, Move);
    FIELDS(HeroAilments, HealthTaken, EnergyTaken, Poisoned, PoisonStackCount, PoisonStrength, PoisonTurns,
           BurnTurns, WeakenCount, RegenerationTurns);
    FIELDS(AbilityTier, SkillUseCounts, BreakAbilityArmed, OneShotArmed, HealPotionCount, EnergyPotionCount,
           HealItemHeld, GearABought, GearBBought, GearCBought, KeyCounts);
    FIELDS(SkillTreeChosen, SkillTree, SkillTier, Tree1FirstSkillTaken, Tree1SecondSkillTaken,
           Tree2FirstSkillTaken, Tree2SecondSkillTaken, HeroResistsPoison, HeroResistsWeakening,
           FelledMonsterCannotStrike, FocusOnKind1, FocusOnKind4, FocusOnKind5, BreakCostHalved,
           VictoryHealFromSkill, EnergyRaised, OneShotStrengthened, AttackSkillLearned, HeroStrikesInRevenge,
           PoisonAttackDoubled, MonsterMalusSkillOne, MonsterMalusSkillTwo);
    FIELDS(WornItemA, WornItemB, WornItemC, WornActionA, WornActionB, WornActionC, WornActionChargeA,
           WornActionChargeB, WornActionChargeC, KindOneAdvantage, KindOneAttackBonus, MonsterMalusFromGear,
           VictoryHealFromGear, ExtraCoinsPerVictory, BurnDamageHalved, PoisonDamageHalved, KeysNotUsedUp,
           ClassCellsOpenToAll, PoisonAttackOn, PoisonAttackDamage, PoisonAttackBonus);
    FIELDS(BagText, BagFull, BagTextsNormal, BagTextsHard, BagFullNormal, BagFullHard, ItemsFoundNormal,
           ItemsFoundHard);
    FIELDS(DiceSetRow, HeroLoadout, DiceRecordIndex, OwnedLoadoutItems, NewLoadoutItems, ActionCode,
           ArmedPlace, SkillCharges, WeakenGuardReady, PoisonGuardReady, ReachActionArmed, RegenerationOn,
           OpeningStrikeKind5Ready, HeroUnseen);
    FIELDS(Boards, Fight, Foe, MonsterAttackMalus, MonsterDefenceMalus);
    FIELDS(AlertTurns, FollowTurns, HuntTurns, PromotedMonsterColumns, PromotedMonsterRows, MonsterStates);
    FIELDS(MonsterDefeatCounts, AttackItemCount, DefenceItemCount, RunDamageDealt, RunDamageTaken,
           RunExtraCount, EndCause, RunRecordsNormal, RunRecordsHard, NewRecordRank, NewRecordPending);
    FIELDS(LevelRecordName, CourseLevel, LevelsReached, LevelsLastPlayed, HardModeUnlocked, Mode1Unlocked,
           Mode3Unlocked, FirstVisitFlags);
    FIELDS(NumberDeck, NumberDeckB, PairLabels, DeckPosition, SpecialStagesTaken,
           WorldRaisedSinceSpecialStage, WorldIntroShown);
    FIELDS(CampaignText, CampaignTitle, CampaignLevelTexts, CampaignStoryTexts, CampaignLevelNumber,
           CampaignLevelCount, BuiltInCampaignIndex, LastOpenCampaign, BuiltInCampaignNames, CampaignLoaded);
    FIELDS(EditorLevel, PieceCarried, BoardFilePicked, LevelRecordPicked, BoardListTab, BoardSlotTitle1,
           BoardSlotNote1, BoardSlotTitle2, BoardSlotNote2, BoardSlotTitle3, BoardSlotNote3, BoardSlotTitle4,
           BoardSlotNote4);
    FIELDS(PlayerName, AccountName, AccountRestricted, ProgressStamp, DeviceAddress);
    FIELDS(SignInAccepted, SignedOut, MenuStarted);
    FIELDS(OnlineEntryId, OnlineEntryRating, OnlineTagA, OnlineTagB, OnlineQueryAddress, LevelListIndex,
           RecentEntryIds, SavedListTexts, SavedListNames, SavedListSizes, SavedListKinds, SavedListIds,
           SavedListPreviews);
    FIELDS(MusicVolume, SoundVolume, PhysicsThrowOn, WaitForTapOn, HintPicturesOn, ThrowResultsShown,
           ViewFollowsHero, PunchEffectsOn);
    FIELDS(ReservedFlags, UnusedBoardValue, UnusedProgressValue, UnusedRunFlag);
#undef FIELDS
    return text;
}

[[maybe_unused]] static const bool answersState =
    App::AddCommand("state", [](const std::string& file) { Files::Replace(file, GameState.Describe()); });
