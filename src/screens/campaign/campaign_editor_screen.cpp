#include "screens/campaign/campaign_editor_screen.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "data/levels/level_text.h"
#include "data/levels/text_rules.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "save/campaign_work.h"
#include "save/guarded_files.h"
#include "screens/campaign/campaign_help.h"
#include "screens/online/player_account.h"
#include "ui/panels.h"

#include <algorithm>

COMPONENT(CampaignEditorScreen).message("CloseDialog", &CampaignEditorScreen::CloseDialog);

using enum CampaignPlace::Kind;

namespace {

constexpr int longestTitle = 24, longestText = 300;
constexpr Color pale = {1, 1, 1, 0.6f};

// Empty if there is no such campaign.
std::string TitleOfSaved(const std::string& name) {
    try {
        return ReadCampaignText(SavedTexts::Load(SavedFolder::Campaigns, name)).title;
    } catch (const Failure&) {
        return "";
    }
}

} // namespace

// ---- unfinished work ----

void CampaignEditorScreen::Start() {
    AudioKit::PlayMusic("music-editor");
    ToOpen.origin = PlayModes::CampaignEditor;
    Editing.campaign.clear();
    StartCoroutine(KeepNowAndThen());
    try {
        const CampaignWork kept = CampaignWork::Load();
        if (kept.text.empty()) return;
        draft.Load(kept.text, 0);
        Editing.campaign = kept.savedAs;
        SayWhatIsOlder();
        SayWhatIsLost(CampaignWork::File);
        draft.chosen = Clamp(kept.place, 0, draft.places.Count() - 1);
    } catch (const FileError&) {
        notice.Say("The disk can't read your last draft right now. It stays in its folder.");
    } catch (const Failure&) {
        CampaignWork::PutAside();
        notice.Say("Your last draft can no longer be opened");
    }
}

Coroutine CampaignEditorScreen::KeepNowAndThen() {
    while (true) {
        co_await Seconds(30);
        Keep();
    }
}

bool CampaignEditorScreen::Keep() const {
    return CampaignWork{CampaignTextOf(draft.Record()), draft.chosen, Editing.campaign}.Save();
}

static const bool keepsAtExit = App::AtExit([] {
    if (IsSceneLoading()) return;
    if (const auto editor = FindComponent<CampaignEditorScreen>()) editor->Keep();
});

// `file` is where the draft was loaded from.
void CampaignEditorScreen::SayWhatIsLost(const std::string& file) {
    const auto lost = std::ranges::find(draft.chapters, true, &CampaignDraft::Chapter::lostStory);
    if (lost == draft.chapters.end()) return;
    GuardedFiles::KeepBeforeNextSave(file);
    notice.Say("The story after board " + ToText(static_cast<int>(lost - draft.chapters.begin()) + 1) +
               " is damaged. The old file will be kept.");
}

void CampaignEditorScreen::SayWhatIsOlder() {
    for (int i = 0; i < draft.chapters.Count(); ++i) {
        if (draft.chapters[i].newer.empty()) continue;
        return notice.Say("Board " + ToText(i + 1) +
                              " has been saved again since then. Choose it to take the new one.",
                          false);
    }
}

bool CampaignEditorScreen::IsComplete() {
    if (TextRules::IsBlank(draft.title))
        notice.Say("Give your campaign a title");
    else if (draft.chapters.Count() < CampaignDraft::FewestBoards)
        notice.Say("A campaign needs two boards or more");
    else
        return true;
    return false;
}

// ---- the window ----

// True if no dialog is open.
bool CampaignEditorScreen::IsFree() const {
    return over == Over::Nothing && !storyForm.IsPicking() && !Panels::AnyOpen();
}

void CampaignEditorScreen::OnGui() {
    {
        Gui::Window window({10, 10, 940, 620}, "Make a campaign");
        Gui::Disabled behindOthers(!IsFree());
        DrawPlaces();
        DrawOrder();
        switch (draft.Chosen().kind) {
        case Beginning: DrawPair(draft.intro, "The opening story, in one or two parts"); break;
        case Board: DrawBoard(draft.ChosenChapter()); break;
        case Story: storyForm.Draw(draft.ChosenChapter().story, notice); break;
        case End: DrawPair(draft.outro, "The closing story, in one or two parts"); break;
        }
        DrawCommands();
    }
    if (over == Over::Help) {
        if (!DrawCampaignHelp()) over = Over::Nothing;
    } else if (over == Over::Saving) {
        DrawSaving();
    } else if (over != Over::Nothing) {
        DrawList();
    }
    if (storyForm.IsPicking()) storyForm.DrawFigures(draft.ChosenChapter().story);
}

void CampaignEditorScreen::DrawPlaces() {
    Gui::Label({20, 54, 260, 24}, "Title");
    Gui::TextField({20, 80, 280, 32}, draft.title, longestTitle, NotInStories);
    Gui::ScrollView view({20, 124, 280, 330});
    for (int i = 0; i < draft.places.Count(); ++i) {
        const CampaignPlace& place = draft.places[i];
        std::string name = place.kind == Beginning ? "Opening" : "Ending";
        if (place.kind == Board)
            name = ToText(place.board) + "  " + draft.chapters[place.board - 1].shown.title;
        if (place.kind == Story) {
            const StoryText& story = draft.chapters[place.board - 1].story;
            const int pages = story.pages.Count();
            name = story.IsEmpty() ? "     No story"
                                   : "     Story, " + ToText(pages) + (pages == 1 ? " page" : " pages");
        }
        if (Gui::ListRow(name, i == draft.chosen) == Gui::RowClick::None) continue;
        if (place.kind == End && draft.chapters.Count() < CampaignDraft::FewestBoards) {
            notice.Say("The ending needs two boards before it");
            continue;
        }
        draft.chosen = i;
        storyForm.Begin();
        notice.Clear(); // a question about another place must not count for this one
    }
}

void CampaignEditorScreen::DrawOrder() {
    if (Gui::Button({20, 460, 136, 40}, "Add a board")) {
        if (draft.chapters.Count() < CampaignDraft::MostBoards)
            OpenList(Over::NewBoard, SavedFolder::OtherBoards);
        else
            notice.Say("Ten boards at most");
    }
    const int board = draft.Chosen().kind == Board ? draft.Chosen().board : 0;
    {
        Gui::Disabled unlessBoard(board == 0);
        if (Gui::Button({164, 460, 136, 40}, "Remove it")) {
            const std::string lost = draft.HasOnlyCopy() ? "This version of the board is saved nowhere else."
                                     : !draft.ChosenChapter().story.IsEmpty()
                                         ? "The story after this board would go, too."
                                         : "";
            if (!lost.empty() && !notice.Insists(lost + " Press \"Remove it\" once more.")) return;
            AudioKit::Play("erase");
            notice.Clear();
            return draft.RemoveBoard();
        }
    }
    {
        Gui::Disabled atFirst(board <= 1);
        if (Gui::Button({20, 506, 136, 40}, "Earlier")) return MoveBoard(-1);
    }
    Gui::Disabled atLast(board == 0 || board == draft.chapters.Count());
    if (Gui::Button({164, 506, 136, 40}, "Later")) MoveBoard(1);
}

void CampaignEditorScreen::MoveBoard(int by) {
    AudioKit::Play("select");
    draft.MoveBoard(by);
}

void CampaignEditorScreen::DrawPair(TextPair& pair, const std::string& heading) {
    Gui::Label({330, 54, 580, 24}, heading);
    Gui::TextArea({330, 84, 590, 180}, pair.first, longestText, NotInStories);
    Gui::TextArea({330, 280, 590, 180}, pair.second, longestText, NotInStories);
}

void CampaignEditorScreen::DrawBoard(const CampaignDraft::Chapter& chapter) {
    constexpr const char* sizes[] = {"small", "medium", "large"};
    const SharedBoard& shown = chapter.shown;
    Gui::Label({330, 54, 580, 24}, "Board " + ToText(draft.Chosen().board));
    Gui::Picture({330, 90, static_cast<float>(chapter.picture->Width()),
                  static_cast<float>(chapter.picture->Height())},
                 chapter.picture.get());
    Gui::Label({590, 90, 330, 28}, shown.title, {.size = 24});
    Gui::Label({590, 122, 330, 100}, shown.note, {.color = pale, .wrap = true});
    Gui::Label({590, 232, 330, 24},
               std::string("A ") + sizes[Clamp(shown.size, 1, 3) - 1] + " board of world " +
                   ToText(shown.world),
               {.color = pale});
    Gui::Label({330, 330, 590, 72},
               chapter.canBeWon
                   ? "In a campaign, monsters grow with the hero. The boss leaves an exit behind: whoever "
                     "takes it wins the board."
                   : "This board has no monsters, so nobody can win it. Put one on it in the board editor.",
               {.color = chapter.canBeWon ? pale : Color::White, .size = 18, .wrap = true});
    if (Gui::Button({330, 460, 220, 40}, "Use another board") &&
        (!draft.HasOnlyCopy() ||
         notice.Insists("This version is saved nowhere else. Press \"Use another board\" once more.")))
        OpenList(Over::OtherBoard, list.LastBoards());
    if (chapter.newer.empty()) return;
    Gui::Label({330, 410, 590, 48},
               "You have saved this board again since then. The campaign still has the older one.",
               {.size = 18, .wrap = true});
    if (!Gui::Button({560, 460, 220, 40}, "Take the new one") ||
        !notice.Insists("The older one is saved nowhere else. Press \"Take the new one\" once more."))
        return;
    try {
        draft.ExchangeBoard(chapter.newer);
        AudioKit::Play("success");
        notice.Clear();
        SayWhatIsOlder();
    } catch (const Failure&) {
        notice.Say("This board can't be read");
    }
}

void CampaignEditorScreen::DrawCommands() {
    notice.Draw({330, 516, 590, 24});
    if ((IsFree() && Panels::BackPressed()) || Gui::CloseButton()) return Leave();
    if (Gui::Button({20, 562, 280, 42}, "New")) return MakeNew();
    if (Gui::Button({846, 10, 41, 41}, "?")) {
        AudioKit::Play("rustle");
        over = Over::Help;
    }
    if (Gui::Button({330, 562, 130, 42}, "Open")) OpenCampaigns();
    if (Gui::Button({470, 562, 130, 42}, "Save")) OpenSaving();
    if (Gui::Button({610, 562, 120, 42}, "Publish")) Publish();
    if (Gui::Button({740, 562, 180, 42}, "Try it from here")) Try();
}

// ---- lists ----

void CampaignEditorScreen::OpenList(Over which, SavedFolder folder) {
    over = which;
    notice.Clear();
    list.Open(folder, notice);
}

void CampaignEditorScreen::DrawList() {
    const SavedTextList::Answer answer = list.Draw(notice);
    if (answer == SavedTextList::Answer::None) return;
    if (answer == SavedTextList::Answer::Taken) {
        if (over == Over::Campaigns)
            OpenTaken();
        else
            TakeChosenBoard();
    }
    over = Over::Nothing;
}

void CampaignEditorScreen::TakeChosenBoard() {
    try {
        if (over == Over::OtherBoard)
            draft.ExchangeBoard(list.ChosenText());
        else
            draft.AddBoard(list.ChosenText());
        AudioKit::Play("success");
    } catch (const Failure&) {
        notice.Say("This board can't be read");
    }
}

void CampaignEditorScreen::OpenCampaigns() {
    if (draft.IsSavedAs(Editing.campaign) ||
        notice.Insists("Not saved. Press \"Open\" again to lose it and open another."))
        OpenList(Over::Campaigns, SavedFolder::Campaigns);
}

void CampaignEditorScreen::OpenTaken() {
    try {
        draft.Load(list.ChosenText());
        Editing.campaign = list.Marked();
        AudioKit::Play("success");
        notice.Clear();
        SayWhatIsOlder();
        SayWhatIsLost(SavedTexts::FileOf(SavedFolder::Campaigns, list.Marked()));
    } catch (const Failure&) {
        notice.Say("This campaign can't be read");
    }
}

// ---- commands ----

void CampaignEditorScreen::MakeNew() {
    if (!draft.IsSavedAs(Editing.campaign) &&
        !notice.Insists("Not saved. Press \"New\" again to lose it and start a new one."))
        return;
    AudioKit::Play("select");
    draft = {};
    Editing.campaign.clear();
    notice.Clear();
}

void CampaignEditorScreen::OpenSaving() {
    if (!IsComplete()) return;
    AudioKit::Play("click");
    over = Over::Saving;
    notice.Clear();
    const std::string& savedAs = Editing.campaign;
    // With a new title it may be a second campaign, which must not replace the first.
    saving.name = draft.title == TitleOfSaved(savedAs) ? savedAs : draft.title;
    saving.note = draft.note;
    saving.Open(SavedFolder::Campaigns,
                savedAs.empty() ? "" : SavedTexts::FileOf(SavedFolder::Campaigns, savedAs));
}

void CampaignEditorScreen::DrawSaving() {
    const SaveForm::Answer answer = saving.Draw("Save your campaign");
    if (answer == SaveForm::Answer::Confirmed)
        Save();
    else if (answer == SaveForm::Answer::Cancelled || Gui::EscapePressed())
        over = Over::Nothing;
}

void CampaignEditorScreen::Save() {
    const std::string oldNote = std::exchange(draft.note, saving.note);
    try {
        SavedTexts::Save(SavedFolder::Campaigns, saving.name, CampaignTextOf(draft.Record()));
    } catch (const Failure&) {
        draft.note = oldNote;
        return saving.Refuse("Can't save it: the disk may be full");
    }
    over = Over::Nothing;
    Editing.campaign = saving.name;
    if (const std::string problem = draft.WhyNotWon(); !problem.empty())
        return notice.Say("Saved. " + problem);
    notice.Say("Saved. It is in the list of campaigns now.", false);
}

// Starts with the chosen story, or with the one before the chosen board.
void CampaignEditorScreen::Try() {
    if (!IsComplete()) return;
    Keep(); // on a full disk it waits in memory, and is opened from there
    AudioKit::Play("open");
    const CampaignPlace& from = draft.Chosen();
    CampaignPlay::TryStory(draft.Record(), from.kind == End     ? draft.chapters.Count()
                                           : from.kind == Board ? from.board - 1
                                                                : from.board);
}

void CampaignEditorScreen::Publish() {
    if (!PlayerAccount::Exists()) return notice.Say(PlayerAccount::WhatGuestsNeed());
    if (!IsComplete()) return;
    if (const std::string problem = draft.WhyNotWon(); !problem.empty()) return notice.Say(problem);
    AudioKit::Play("click");
    ToOpen.campaignText = CampaignTextOf(draft.Record());
    Panels::Open({.pages = {Resources::Load<Prefab>("online/publish-campaign")},
                  .at = gameObject,
                  .closes = [] { ToOpen.campaignText.clear(); }})
        ->SendMessage("OpenedBy", Ref<GameObject>(gameObject));
}

void CampaignEditorScreen::CloseDialog(const std::string& outcome) {
    Panels::Close();
    notice.Say(outcome, false);
}

void CampaignEditorScreen::Leave() {
    AudioKit::Play("click");
    Keep();
    LoadScene("CampaignBrowser");
}
