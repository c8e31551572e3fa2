#include "screens/campaign/campaign_draft.h"

#include "board/campaign_play.h"
#include "data/levels/foreign_level.h"
#include "data/levels/level_text.h"
#include "engine/base/text.h"
#include "rules/fight/victory.h"
#include "save/saved_texts.h"

#include <algorithm>

using enum CampaignPlace::Kind;

namespace {

// The text of the player's saved board with the same title. Empty: there is none.
std::string SavedVersionOf(const SharedBoard& board) {
    try {
        return SavedTexts::Load(board.kind == 0 ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards,
                                ReadForeignLevel(board.text).title);
    } catch (const Failure&) {
        return ""; // it has been deleted, or was never there
    }
}

bool IsSame(const SharedBoard& board, const std::string& saved) {
    return !saved.empty() && LevelTextBy("", saved) == LevelTextBy("", board.text);
}

CampaignDraft::Chapter MakeChapter(const std::string& text, const std::string& story) {
    const std::optional<SharedBoard> shown = ReadShared({}, text);
    if (!shown) throw BadLevelText("the board is damaged");
    const LevelTextRecord level = ReadForeignLevel(text);
    const std::string saved = SavedVersionOf(*shown);
    Game board;
    board.mode = Modes::Campaign;
    OpenLevel(board, text);
    const StoryText told = CampaignPlay::ReadSoundStory(story);
    return {*shown,
            told,
            PaintLargeBoard(level),
            IsSame(*shown, saved) ? "" : saved,
            CanBeWon(board),
            told.IsEmpty() && !story.empty()};
}

} // namespace

void CampaignDraft::Choose(CampaignPlace::Kind kind, int board) {
    places = PlacesOf(chapters.Count());
    chosen = 0;
    for (int i = 0; i < places.Count(); ++i) {
        if (places[i].kind == kind && places[i].board == board) chosen = i;
    }
}

void CampaignDraft::Load(const std::string& text, int fewest) {
    const CampaignTextRecord campaign = ReadCampaignText(text, fewest);
    List<Chapter> made;
    for (int i = 0; i < campaign.levels.Count(); ++i)
        made.Add(MakeChapter(campaign.levels[i], campaign.stories[i]));
    title = campaign.title;
    note = campaign.note;
    intro = ReadPair(campaign.intro);
    outro = ReadPair(campaign.outro);
    chapters = made;
    Choose(Beginning);
}

CampaignTextRecord CampaignDraft::Record() const {
    CampaignTextRecord campaign = {title, PairTextOf(intro), PairTextOf(outro), {}, {}, note};
    for (const Chapter& chapter : chapters) {
        campaign.levels.Add(chapter.shown.text);
        campaign.stories.Add(StoryTextOf(chapter.story));
    }
    return campaign;
}

bool CampaignDraft::IsSavedAs(const std::string& name) const {
    if (chapters.empty() && (title + intro.Together() + outro.Together()).empty()) return true;
    try {
        return SavedTexts::Load(SavedFolder::Campaigns, name) == CampaignTextOf(Record());
    } catch (const Failure&) {
        return false;
    }
}

void CampaignDraft::AddBoard(const std::string& text) {
    chapters.Add(MakeChapter(text, ""));
    Choose(Board, chapters.Count());
}

void CampaignDraft::ExchangeBoard(const std::string& text) {
    Chapter taken = MakeChapter(text, "");
    taken.story = ChosenChapter().story;
    ChosenChapter() = taken;
}

std::string CampaignDraft::WhyNotWon() const {
    const auto hopeless = std::ranges::find(chapters, false, &Chapter::canBeWon);
    if (hopeless == chapters.end()) return "";
    return "Board " + ToText(static_cast<int>(hopeless - chapters.begin()) + 1) +
           " has no monsters, so nobody can win it.";
}

bool CampaignDraft::HasOnlyCopy() const {
    const SharedBoard& board = chapters[Chosen().board - 1].shown;
    return !IsSame(board, SavedVersionOf(board));
}

void CampaignDraft::RemoveBoard() {
    const int board = Chosen().board;
    chapters.RemoveAt(board - 1);
    return chapters.empty() ? Choose(Beginning) : Choose(Board, std::min(board, chapters.Count()));
}

void CampaignDraft::MoveBoard(int by) {
    const int from = Chosen().board;
    std::swap(chapters[from - 1], chapters[from - 1 + by]);
    Choose(Board, from + by);
}
