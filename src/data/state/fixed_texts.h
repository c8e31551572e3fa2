// Short texts that game state, file names and prefab paths share.
#pragma once

// The four kinds of boards: InPlay.mode.
namespace Modes {
enum { Puzzle = 1, Journey, Quest, Campaign };
}

// The same kinds, as they appear in file names.
namespace BoardKinds {
inline constexpr const char* Puzzle = "puzzle";     // PuzzleBoard, mode 1
inline constexpr const char* Journey = "journey";   // JourneyBoard, mode 2
inline constexpr const char* Quest = "quest";       // QuestBoard, mode 3
inline constexpr const char* Campaign = "campaign"; // CampaignBoard, mode 4
inline constexpr const char* None = "lists";        // menus that show monsters without a board
} // namespace BoardKinds

// Where the board in play comes from: values of ToOpen.origin.
namespace PlayModes {
inline constexpr const char* Course = "course";                 // the game's own levels
inline constexpr const char* Editor = "editor";                 // a test from an editor
inline constexpr const char* CampaignEditor = "campaignEditor"; // a test from the campaign editor
inline constexpr const char* Opened = "opened";                 // a shared level or a file
inline constexpr const char* SavedList = "list"; // the lists of shared levels that the player keeps
} // namespace PlayModes

inline constexpr const char* TileVariantA = "a";
inline constexpr const char* TileVariantB = "b";

// Each hero class has two figures. The suffix is part of the names of prefabs, pictures and voices.
inline constexpr const char* FigureSuffixA = "-1";
inline constexpr const char* FigureSuffixB = "-2";

// Also part of file names, so use letters only.
inline constexpr const char* HeroClassNames[5] = {"Warrior", "Ranger", "Guardian", "Mage", "Rogue"};

inline constexpr const char* DefaultFileText = "Guest"; // name and account of a player who is not signed in
inline constexpr const char* DefaultTitleText = "My board";
inline constexpr const char* DefaultNoteText = "A short quest";
inline constexpr const char* DefaultLevelText = "-"; // no level

// Looks of the talking figures until the editor chooses others.
inline constexpr const char* DefaultLooks[5] = {"npc1", "npc2", "npc3", "npc4", "npc5"};
inline constexpr const char* NoReward = "none"; // an option that gives nothing
