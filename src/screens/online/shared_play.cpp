#include "screens/online/shared_play.h"

#include "board/campaign_play.h"
#include "board/open_board.h"
#include "data/levels/campaign_text.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "data/tables/account_limits.h"
#include "data/tables/rule_set.h"
#include "engine/base/digest.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/kept_games.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "save/saved_texts.h"
#include "screens/online/online_service.h"
#include "screens/online/shared_board.h"

#include <algorithm>

namespace {

constexpr const char* record = "shared"; // the board of another player that was opened last
constexpr int recentBoards = 10;
constexpr SavedFolder folder = SavedFolder::SharedCampaigns;

constexpr const char* story = "CampaignStory"; // campaigns begin with it
constexpr const RuleSet* kinds[] = {&PuzzleRules, &JourneyRules, &CampaignRules};

// Texts of other players may be invalid, and the disk may be full.
bool Try(const std::function<void()>& action) {
    try {
        action();
        return true;
    } catch (const Failure& failure) {
        Log::Warning(std::string("a board of another player was not opened: ") + failure.what());
        return false;
    }
}

bool KeepBoard(const std::string& levelText) {
    return Try([&] {
        ReadForeignLevel(levelText);
        SaveKitApi::SaveValue(levelText, GameData::LevelRecordFile(record));
    });
}

// The name under which a campaign is saved. If others have the same title, a number follows. A new name if
// this campaign is not saved yet.
std::string SavedName(const std::string& title, const std::function<bool(const std::string& text)>& isIt) {
    const List<std::string> names = SavedTexts::Names(folder);
    std::string name = title;
    for (int number = 2; names.Contains(name); ++number) {
        bool found = false;
        Try([&] { found = isIt(SavedTexts::Load(folder, name)); });
        if (found) break;
        name = title + " (" + ToText(number) + ")";
    }
    return name;
}

std::string SavedName(const std::string& title, const OptionalTexts& levels) {
    return SavedName(title, [&](const std::string& text) {
        const List<std::string> saved = ReadCampaignText(text).levels;
        return std::equal(saved.begin(), saved.end(), levels.begin());
    });
}

bool TakeCampaign(const std::string& text, const std::string& id) {
    return Try([&] {
        const CampaignTextRecord campaign = ReadCampaignText(text);
        const auto isSame = [&](const std::string& saved) { return saved == text; };
        const std::string name = SavedName(campaign.title, isSame);
        if (!SavedTexts::Exists(folder, name)) SavedTexts::Save(folder, name, text);
        if (SavedTexts::IdOf(name) != id) SavedTexts::SaveId(name, id);
        BeginCampaign(InPlay, campaign);
        ToOpen.campaignText = text;
    });
}

// Continues the board if the player has played it before.
void Begin(int kind, const char* playMode) {
    PlayAsChosen(*kinds[kind], playMode);
    ToOpen.recordName = record;
    if (kind != campaignKind) return GoOnOrBegin(*kinds[kind]);
    ProgressStore::SaveProgress();
    if (CampaignPlay::GoOn()) return;
    LoadScene(story);
}

bool Take(int kind, const std::string& text, const std::string& id) {
    return SharedPlay::CanPlay(kind) && (kind == campaignKind ? TakeCampaign(text, id) : KeepBoard(text));
}

void RememberRecent(const std::string& id) {
    List<std::string>& recent = Progress.recentBoards;
    if (recent.Contains(id)) return;
    recent.Add(id);
    if (recent.Count() > recentBoards) recent.RemoveAt(0);
}

} // namespace

bool SharedPlay::CanPlay(int kind) {
    if (kind == campaignKind) return MayPlay(Courses::Campaigns) && SceneExists(story);
    return SceneExists(kinds[kind]->scene);
}

bool SharedPlay::Open(const SharedBoard& board) {
    if (!Take(board.kind, board.text, board.entry.id)) return false;
    RememberRecent(board.entry.id);
    Visiting.id = board.entry.id;
    Visiting.rating = board.entry.stars;
    Visiting.tagA = board.entry.tags.first;
    Visiting.tagB = board.entry.tags.second;
    Begin(board.kind, PlayModes::Opened);
    return true;
}

std::string SharedPlay::OpenKept(int kind, int from) {
    const List<SavedLevel>& list = Progress.savedLevels[kind];
    int place = from;
    while (place < list.Count() && !ReadShared({.id = list[place].id}, list[place].text)) ++place;
    if (place == list.Count())
        return from == 0              ? "These boards are damaged. Delete them and keep others."
               : kind == campaignKind ? "That was the last of your campaigns."
                                      : "That was the last of your boards.";
    const SavedLevel& level = list[place];
    if (!Take(kind, level.text, level.id)) return noRoom;
    Visiting.placeInList = place;
    Visiting.id = level.id;
    Visiting.rating = Visiting.tagA = Visiting.tagB = 0;
    Begin(kind, PlayModes::SavedList);
    return "";
}

List<SharedPlay::CampaignLeft> SharedPlay::CampaignsLeft() {
    List<CampaignLeft> left;
    for (const std::string& id : KeptGames::Visits(CampaignRules.mode)) {
        if (const auto kept = KeptGames::Find(WhichGame::Visited(CampaignRules.mode, id)))
            left.Add({id, SavedName(kept->game.campaign.title, kept->toOpen.campaignLevels), kept->game});
    }
    return left;
}

bool SharedPlay::OpenSaved(const std::string& name) {
    std::optional<SharedBoard> campaign;
    Try([&] {
        const std::string text = SavedTexts::Load(folder, name);
        BoardEntry entry = {.id = SavedTexts::IdOf(name)};
        for (const CampaignLeft& left : CampaignsLeft()) {
            if (left.savedName == name) entry.id = left.id;
        }
        if (entry.id.empty()) entry.id = HashText(text); // its run needs a name
        campaign = ReadShared(entry, text);
    });
    BoardQuery others;
    others.kinds = {false, false, true};
    OnlineService::NextIsLike(others);
    return campaign && Open(*campaign);
}

bool SharedPlay::OpenInEditor(const std::string& levelText) {
    if (!KeepBoard(levelText)) return false;
    ToOpen.recordName = record;
    Editing.recordWasPicked = true;
    return true;
}
