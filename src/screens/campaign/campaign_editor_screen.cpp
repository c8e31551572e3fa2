#include "screens/campaign/campaign_editor_screen.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "data/levels/separators.h"
#include "data/levels/text_rules.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "screens/online/player_account.h"
#include "ui/panels.h"

#include <algorithm>

COMPONENT(CampaignEditorScreen).message("CloseDialog", &CampaignEditorScreen::CloseDialog);

namespace {

constexpr int mostBoards = 10, fewestBoards = 2, longestTitle = 24, longestText = 300, longestPage = 220;

const List<std::string>& Figures() {
    static const List<std::string> figures = [] {
        List<std::string> all = {"hero", "herob", "none"};
        for (int person = 1; person <= 6; ++person) all.Add("npc" + ToText(person));
        for (int hero = 1; hero <= 5; ++hero) all.Add("hero" + ToText(hero) + "1");
        for (int world = 1; world <= 4; ++world) {
            for (int kind = 0; kind <= 5; ++kind) all.Add("mon" + ToText(world) + ToText(kind) + "1");
        }
        return all;
    }();
    return figures;
}

void SplitPair(const std::string& text, std::string (&pair)[2]) {
    const std::vector<std::string> parts = Split(text, Separators::Pair);
    for (std::size_t i = 0; i < 2; ++i) pair[i] = i < parts.size() ? parts[i] : "";
}

} // namespace

// A campaign that was tried out comes back.
void CampaignEditorScreen::Start() {
    AudioKit::PlayMusic("music-menu");
    const std::string tried = std::exchange(GameState.CampaignText, "");
    try {
        if (!tried.empty()) Load(tried);
    } catch (const Failure&) {
        Say("This campaign can't be read");
    }
    changed = !boards.empty();
}

void CampaignEditorScreen::Load(const std::string& text) {
    const CampaignTextRecord campaign = ReadCampaignText(text);
    title = campaign.title;
    SplitPair(campaign.intro, intro);
    SplitPair(campaign.outro, outro);
    boards.clear();
    for (int i = 0; i < campaign.levels.Count(); ++i)
        boards.Add({campaign.levels[i], ReadLevelText(campaign.levels[i]).title,
                    CampaignPlay::ReadSoundStory(campaign.stories[i])});
    chosen = page = 0;
    changed = false;
}

CampaignTextRecord CampaignEditorScreen::Record() const {
    CampaignTextRecord campaign;
    campaign.title = title;
    campaign.intro = intro[0] + Separators::Pair + intro[1];
    campaign.outro = outro[0] + Separators::Pair + outro[1];
    for (const Board& board : boards) {
        campaign.levels.Add(board.text);
        campaign.stories.Add(StoryTextOf(board.story));
    }
    return campaign;
}

bool CampaignEditorScreen::IsComplete() {
    if (TextRules::IsBlank(title))
        Say("Give your campaign a title");
    else if (boards.Count() < fewestBoards)
        Say("A campaign needs two boards or more");
    else
        return true;
    return false;
}

void CampaignEditorScreen::OnGui() {
    {
        Gui::Window window({10, 10, 940, 620}, "Make a campaign");
        Gui::Disabled behindOthers(picking != Picking::Nothing || Panels::AnyOpen());
        DrawBoards();
        if (chosen == 0)
            DrawPair(intro, "What is told at the beginning");
        else if (chosen > boards.Count())
            DrawPair(outro, "What is told at the end");
        else
            DrawStory(boards[chosen - 1]);
        DrawCommands();
    }
    if (picking != Picking::Nothing) DrawList();
}

void CampaignEditorScreen::DrawBoards() {
    Gui::Label({20, 54, 260, 24}, "Title");
    changed |= Gui::TextField({20, 80, 280, 32}, title, longestTitle, NotInStories);
    {
        Gui::ScrollView view({20, 124, 280, 330});
        for (int row = 0; row <= boards.Count() + 1; ++row) {
            const std::string name = row == 0               ? "The beginning"
                                     : row > boards.Count() ? "The end"
                                                            : ToText(row) + "  " + boards[row - 1].title;
            if (Gui::ListRow(name, row == chosen) == Gui::RowClick::None) continue;
            chosen = row;
            page = 0;
        }
    }
    if (Gui::Button({20, 466, 136, 34}, "Add a board")) {
        if (boards.Count() < mostBoards)
            OpenList(Picking::Boards, SavedFolder::OtherBoards);
        else
            Say("Ten boards are the most");
    }
    Gui::Disabled unlessBoard(chosen == 0 || chosen > boards.Count());
    if (Gui::Button({164, 466, 136, 34}, "Take it out")) {
        boards.RemoveAt(chosen - 1);
        page = 0;
        changed = true;
    }
    if (Gui::Button({20, 508, 136, 34}, "Earlier")) MoveBoard(-1);
    if (Gui::Button({164, 508, 136, 34}, "Later")) MoveBoard(1);
}

void CampaignEditorScreen::MoveBoard(int by) {
    const int to = chosen + by;
    if (chosen == 0 || to < 1 || to > boards.Count()) return;
    std::swap(boards[chosen - 1], boards[to - 1]);
    chosen = to;
    changed = true;
}

void CampaignEditorScreen::DrawPair(std::string (&pair)[2], const std::string& heading) {
    Gui::Label({330, 54, 580, 24}, heading);
    for (int i = 0; i < 2; ++i)
        changed |= Gui::TextArea({330, 84.0f + 196 * static_cast<float>(i), 590, 180}, pair[i], longestText,
                                 NotInStories);
}

void CampaignEditorScreen::DrawStory(Board& board) {
    StoryText& story = board.story;
    // The place of a tenth board's story belongs to the end.
    if (chosen == mostBoards) return Gui::Label({330, 54, 580, 24}, "After the tenth board comes the end.");
    const int pages = story.pages.Count();
    Gui::Label({330, 54, 580, 24},
               "After this board" +
                   (pages == 0 ? " nothing is told" : ": page " + ToText(page + 1) + " of " + ToText(pages)));
    if (Gui::Button({330, 466, 140, 34}, "New page")) {
        if (pages == 0) story.map = 1;
        page = pages == 0 ? 0 : page + 1;
        story.pages.insert(story.pages.begin() + page, {"npc6", "herob", ""});
        changed = true;
        return Gui::FocusNext();
    }
    if (pages == 0) return;
    if (Gui::Button({480, 466, 140, 34}, "Remove page")) {
        story.pages.RemoveAt(page);
        page = std::max(page - 1, 0);
        changed = true;
        return;
    }
    if (Gui::Button({700, 466, 106, 34}, "< Page")) page = std::max(page - 1, 0);
    if (Gui::Button({814, 466, 106, 34}, "Page >")) page = std::min(page + 1, pages - 1);

    StoryPage& shown = story.pages[page];
    DrawPicture({330, 90, 190, 190}, shown.left);
    DrawPicture({730, 90, 190, 190}, shown.right);
    changed |= Gui::TextArea({330, 336, 590, 118}, shown.text, longestPage, NotInStories);

    constexpr const char* lands[] = {"Nothing", "Green Fell", "Dry Sea", "High White", "Dusk"};
    Gui::Label({540, 110, 170, 24}, "Behind them", {.align = Gui::Align::Middle});
    if (Gui::Button({550, 140, 150, 34}, lands[story.map])) {
        story.map = (story.map + 1) % 5;
        changed = true;
    }
    changed |= story.map > 0 && Gui::Slider({550, 190, 150, 24}, story.along, 0, 1);
}

void CampaignEditorScreen::DrawPicture(Rect place, std::string& figure) {
    Gui::Picture(place, Resources::Load<Texture2D>("looks/" + StoryPicture(figure)));
    const List<std::string>& all = Figures();
    const auto at = std::ranges::find(all, figure);
    const int now = at == all.end() ? 0 : static_cast<int>(at - all.begin());
    int by = 0;
    if (Gui::Button({place.x + 20, place.y + 196, 70, 32}, "<")) by = -1;
    if (Gui::Button({place.x + 100, place.y + 196, 70, 32}, ">")) by = 1;
    if (by == 0) return;
    figure = all[(now + by + all.Count()) % all.Count()];
    changed = true;
}

void CampaignEditorScreen::DrawCommands() {
    Gui::Label({330, 516, 590, 24}, message, {.color = refused ? Gui::Wrong : Gui::Right, .size = 18});
    if (Gui::Button({610, 568, 120, 36}, "Publish")) return Publish();
    const bool escapes = picking == Picking::Nothing && !Panels::AnyOpen() && Gui::EscapePressed();
    if (escapes || Gui::Button({20, 568, 180, 36}, leaving ? "Leave unsaved" : "Back")) return Leave();
    if (Gui::Button({330, 568, 130, 36}, "Open")) OpenList(Picking::Campaigns, SavedFolder::Campaigns);
    if (Gui::Button({470, 568, 130, 36}, "Save")) Save();
    if (Gui::Button({740, 568, 180, 36}, "Try it from here")) Try();
}

void CampaignEditorScreen::OpenList(Picking which, SavedFolder in) {
    picking = which;
    folder = in;
    marked = -1;
    try {
        names = SavedTexts::Names(folder);
    } catch (const Failure&) {
        names.clear();
        Say("The folder can't be read");
    }
}

void CampaignEditorScreen::DrawList() {
    const bool picksBoards = picking == Picking::Boards;
    Gui::Window window({250, 90, 460, 460}, picksBoards ? "Which board?" : "Open a campaign");
    if (picksBoards) {
        const bool puzzles = folder == SavedFolder::PuzzleBoards;
        if (Gui::Tab({20, 54, 206, 34}, "Journey boards", !puzzles) && puzzles)
            OpenList(picking, SavedFolder::OtherBoards);
        if (Gui::Tab({234, 54, 206, 34}, "Puzzle boards", puzzles) && !puzzles)
            OpenList(picking, SavedFolder::PuzzleBoards);
        if (folder == SavedFolder::PuzzleBoards)
            Gui::Label({20, 374, 420, 24}, "They are played with dice here.", {.size = 17});
    }
    bool opens = false;
    {
        Gui::ScrollView view({20, 100, 420, 270});
        if (names.empty())
            Gui::Label(picksBoards ? "None yet: make some in the board editor" : "None yet",
                       {.color = Color{1, 1, 1, 0.6f}});
        for (int i = 0; i < names.Count(); ++i) {
            const Gui::RowClick click = Gui::ListRow(names[i], i == marked);
            if (click != Gui::RowClick::None) marked = i;
            opens |= click == Gui::RowClick::Opened;
        }
    }
    if (Gui::Button({214, 408, 110, 34}, "Cancel") || Gui::EscapePressed()) {
        picking = Picking::Nothing;
        return;
    }
    Gui::Disabled unlessMarked(marked < 0);
    if (!picksBoards && Gui::Button({20, 408, 110, 34}, "Delete")) {
        AudioKit::Play("erase");
        SavedTexts::Delete(folder, names[marked]);
        return OpenList(picking, folder);
    }
    opens |= Gui::Button({330, 408, 110, 34}, picksBoards ? "Add" : "Open");
    if (!opens || marked < 0) return;
    picking = Picking::Nothing;
    if (picksBoards)
        AddBoard(names[marked]);
    else
        Open(names[marked]);
}

void CampaignEditorScreen::Open(const std::string& name) {
    try {
        Load(SavedTexts::Load(folder, name));
    } catch (const Failure&) {
        Say("This campaign can't be read");
    }
}

// Behind the chosen one.
void CampaignEditorScreen::AddBoard(const std::string& name) {
    try {
        const std::string text = SavedTexts::Load(folder, name);
        ReadForeignLevel(text);
        const int place = std::min(chosen, boards.Count());
        boards.insert(boards.begin() + place, {text, name, {}});
        chosen = place + 1;
        page = 0;
        changed = true;
        AudioKit::Play("success");
    } catch (const Failure&) {
        Say("This board can't be read");
    }
}

void CampaignEditorScreen::Save() {
    if (!IsComplete()) return;
    try {
        SavedTexts::Save(SavedFolder::Campaigns, title, CampaignTextOf(Record()));
    } catch (const Failure&) {
        return Say("It can't be saved: perhaps there is no room");
    }
    changed = false;
    Say("Saved. It is in the list of campaigns now.", false);
}

// The story before the chosen board, and the board.
void CampaignEditorScreen::Try() {
    if (!IsComplete()) return;
    AudioKit::Play("open");
    const CampaignTextRecord campaign = Record();
    GameState.CampaignText = CampaignTextOf(campaign);
    CampaignPlay::Try(campaign, std::clamp(chosen - 1, 0, boards.Count()));
}

void CampaignEditorScreen::Publish() {
    if (!IsComplete()) return;
    if (!PlayerAccount::Exists()) return Say("For that you need an account: make one in the main menu");
    AudioKit::Play("click");
    GameState.CampaignText = CampaignTextOf(Record());
    Panels::Open({.pages = {Resources::Load<Prefab>("online/publish-campaign")},
                  .at = gameObject,
                  .closes = [] { GameState.CampaignText.clear(); }})
        ->SendMessage("OpenedBy", Ref<GameObject>(gameObject));
}

void CampaignEditorScreen::CloseDialog(const std::string& outcome) {
    Panels::Close();
    Say(outcome, false);
}

void CampaignEditorScreen::Leave() {
    if (changed && !std::exchange(leaving, true)) return Say("You have not saved what you changed");
    AudioKit::Play("click");
    LoadScene("CampaignBrowser");
}

void CampaignEditorScreen::Say(const std::string& words, bool refuses) {
    AudioKit::Play(refuses ? "refuse" : "success");
    message = words;
    refused = refuses;
    if (!refuses) leaving = false;
}
