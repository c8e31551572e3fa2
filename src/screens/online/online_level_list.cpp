#include "screens/online/online_level_list.h"

#include "audio/audio_kit.h"
#include "data/tables/account_limits.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "screens/online/shared_play.h"
#include "ui/chosen_mark.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(OnlineLevelList)
    .field("modeButtons", &OnlineLevelList::modeButtons)
    .field("kindButtons", &OnlineLevelList::kindButtons)
    .field("sizeButtons", &OnlineLevelList::sizeButtons)
    .field("worldButtons", &OnlineLevelList::worldButtons)
    .field("tagButtons", &OnlineLevelList::tagButtons)
    .field("rows", &OnlineLevelList::rows)
    .field("details", &OnlineLevelList::details)
    .field("filterPanel", &OnlineLevelList::filterPanel)
    .field("filterButton", &OnlineLevelList::filterButton)
    .field("previousButton", &OnlineLevelList::previousButton)
    .field("notice", &OnlineLevelList::notice)
    .field("pageLabel", &OnlineLevelList::pageLabel)
    .module("Saved", &OnlineLevelList::saved)
    .message("SelectMode", &OnlineLevelList::SelectMode)
    .message("SelectKind", &OnlineLevelList::SelectKind)
    .message("ToggleSize", &OnlineLevelList::ToggleSize)
    .message("ToggleWorld", &OnlineLevelList::ToggleWorld)
    .message("ToggleTag", &OnlineLevelList::ToggleTag)
    .message("ToggleFilters", &OnlineLevelList::ToggleFilters)
    .message("TurnPages", &OnlineLevelList::TurnPages)
    .message("SelectRow", &OnlineLevelList::SelectRow)
    .message("OpenSelected", &OnlineLevelList::OpenSelected);

namespace {

constexpr int longestSearch = 30;

void MarkChosen(const List<Ref<GameObject>>& buttons, const List<bool>& options) {
    for (int i = 0; i < buttons.Count(); ++i) ::MarkChosen(buttons[i], options[i]);
}

} // namespace

void OnlineLevelList::Start() {
    for (const Ref<GameObject>& row : rows) boardButtons.Add(row->transform.FindChild("Board"));
    for (const auto& buttons : {kindButtons, saved.tabs}) {
        if (buttons.Count() > campaignKind) buttons[campaignKind]->SetActive(MayPlay(Courses::Campaigns));
    }
    filterPanel->SetActive(false);
    MarkChosen(filterButton, false);
    saved.ApplyStartTab();
    for (int i = 0; i < query.kinds.Count(); ++i) query.kinds[i] = i + 1 == saved.Tab();
    BeginPage();
}

bool OnlineLevelList::IsFree() {
    const bool isFree = !searching && repliesDue == 0;
    if (!isFree) AudioKit::Play("refuse");
    return isFree;
}

void OnlineLevelList::Say(const std::string& text) {
    Write(notice, text);
    notice->gameObject->transform.Parent()->gameObject->SetActive(!text.empty());
}

// ---- filters ----

void OnlineLevelList::SelectMode(int mode) {
    if (!IsFree()) return;
    AudioKit::Play("select");
    searching = mode == BoardQuery::Search;
    if (searching) {
        typed = query;
        Gui::FocusNext();
        Panels::Open({.owner = gameObject, .closes = [this] { searching = false; }});
        return;
    }
    query.mode = mode;
    BeginSearch();
}

void OnlineLevelList::SelectKind(int kind) {
    if (query.kinds[kind - 1] || !IsFree()) return;
    AudioKit::Play("select");
    for (int i = 0; i < query.kinds.Count(); ++i) query.kinds[i] = i == kind - 1;
    query.mode = BoardQuery::Newest;
    BeginSearch();
}

// At least one option stays on.
void OnlineLevelList::ToggleOneOf(List<bool>& options, int number) {
    if (!IsFree()) return;
    const bool isLast = options[number - 1] && std::count(options.begin(), options.end(), true) == 1;
    AudioKit::Play(isLast ? "refuse" : "click");
    if (isLast) return;
    options[number - 1] = !options[number - 1];
    ShowChoices();
}

void OnlineLevelList::ToggleTag(int tag) {
    if (!IsFree()) return;
    if (!query.tags.Toggle(tag)) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("click");
    ShowChoices();
}

void OnlineLevelList::ToggleFilters() {
    if (!IsFree()) return;
    AudioKit::Play("rustle");
    if (filterPanel->IsSelfActive()) return Panels::Close();
    MarkChosen(filterButton, true);
    details->SetActive(false);
    Panels::Open({.object = filterPanel, .closes = [this] { LeaveFilters(); }, .sound = "rustle"});
    const Vector3 place = details->transform.LocalPosition();
    filterPanel->transform.SetLocalPosition(place + Vector3{0, 30, 0});
    Tweens::MoveLocallyTo(filterPanel, place, 0.15f);
}

// Called when the filters close. The next search uses them.
void OnlineLevelList::LeaveFilters() {
    MarkChosen(filterButton, false);
    details->SetActive(selected >= 0);
}

void OnlineLevelList::ShowChoices() {
    const int shown = query.mode == BoardQuery::Found ? BoardQuery::Search : query.mode;
    ::MarkChosen(modeButtons, shown - 1);
    MarkChosen(kindButtons, query.kinds);
    MarkChosen(sizeButtons, query.sizes);
    MarkChosen(worldButtons, query.worlds);
    for (int i = 0; i < tagButtons.Count(); ++i) {
        MarkChosen(tagButtons[i], query.tags.Has(i + 1));
    }
}

void OnlineLevelList::OnGui() {
    if (!searching) return;
    Gui::Window window({300, 150, 360, 330}, "Find a board");
    bool found = false;
    const auto field = [&](float top, const char* words, std::string& text) {
        Gui::Label({24, top, 312, 26}, words);
        Gui::TextField({24, top + 26, 312, 32}, text, longestSearch);
        found = Gui::EnterPressedInField() || found;
    };
    field(54, "Its name", typed.title);
    field(122, "Made by", typed.player);
    field(190, "Words in its description", typed.words);
    found = Gui::Button({206, 270, 130, 42}, "Find") || found;
    if (Gui::CloseButton()) return Panels::Dismiss();
    if (!found) return;
    Panels::Close();
    query = typed;
    query.mode = BoardQuery::Found;
    AudioKit::Play("select");
    BeginSearch();
}

// ---- pages ----

void OnlineLevelList::BeginSearch() {
    query.offset = 0;
    BeginPage();
}

// While a page is arriving, this only chooses the page from which the next press turns.
void OnlineLevelList::TurnPages(int pages) {
    query.offset = std::max(0, query.offset + pages * OnlineService::rowsOfPage);
    previousButton->SetActive(query.offset > 0);
    if (!IsFree()) return;
    AudioKit::Play("select");
    BeginPage();
}

void OnlineLevelList::BeginPage() {
    selected = -1;
    details->SetActive(false);
    previousButton->SetActive(query.offset > 0);
    Write(pageLabel, "Page " + ToText(query.offset / OnlineService::rowsOfPage + 1));
    Say("");
    ShowChoices();
    for (int row = 0; row < rows.Count(); ++row) ShowRow(row, Row::Waiting);
    repliesDue = 1;
    StartCoroutine(BringPage());
}

Coroutine OnlineLevelList::BringPage() {
    auto page = co_await OnlineService::BringList(query);
    const List<BoardEntry> entries = page.value.value_or(List<BoardEntry>());
    repliesDue = entries.Count();
    for (int row = entries.Count(); row < rows.Count(); ++row) ShowRow(row, Row::Hidden);
    for (int row = 0; row < entries.Count(); ++row) StartCoroutine(BringBoard(entries[row], row));
    if (!entries.empty()) co_return;
    if (!page.value) AudioKit::Play("refuse");
    Say(page.value ? WordsAboutNothing() : page.problem);
}

std::string OnlineLevelList::WordsAboutNothing() const {
    const std::string what = query.kinds[campaignKind] ? "campaigns"
                             : query.kinds[0]          ? "puzzle boards"
                                                       : "journey boards";
    if (query.offset > 0) return "Found no " + what + " on this page.";
    if (query.IsFiltered()) return "Found no " + what + " that fit your filter.";
    return query.mode == BoardQuery::PlayedLately ? "You haven't played anyone else's " + what + " yet."
                                                  : "Found no " + what + ".";
}

Coroutine OnlineLevelList::BringBoard(BoardEntry entry, int row) {
    auto board = co_await OnlineService::BringBoard(entry);
    --repliesDue;
    if (board.value) boards[row] = *board.value;
    AudioKit::Play(board.value ? "place" : "refuse");
    ShowRow(row, board.value ? Row::Ready : Row::Failed);
    if (row == 0 && board.value && selected < 0) SelectRow(1);
}

void OnlineLevelList::ShowRow(int row, Row state) {
    const Transform& parts = rows[row]->transform;
    rows[row]->SetActive(state != Row::Hidden);
    parts.FindChild("Waiting")->SetActive(state == Row::Waiting);
    parts.FindChild("Failed")->SetActive(state == Row::Failed);
    const Ref<GameObject> board = parts.FindChild("Board");
    board->SetActive(state == Row::Ready);
    MarkChosen(board, false);
    if (state == Row::Ready) board->GetComponent<SharedBoardView>()->Show(boards[row]);
}

// ---- the chosen board ----

// Selects the board that the arrow keys have reached.
void OnlineLevelList::Update() {
    const int row = KeyCursor::RowReached(boardButtons);
    if (row != -1 && row != selected) SelectRow(row + 1);
}

void OnlineLevelList::SelectRow(int row) {
    if (searching) return;
    if (row == selected + 1 && KeyCursor::Button()) return OpenSelected();
    KeyCursor::GoOnFrom(boardButtons[row - 1]);
    if (selected >= 0) MarkChosen(rows[selected]->transform.FindChild("Board"), false);
    selected = row - 1;
    Say("");
    MarkChosen(rows[selected]->transform.FindChild("Board"), true);
    details->SetActive(!filterPanel->IsSelfActive());
    details->GetComponent<SharedBoardView>()->Show(*Selected());
}

void OnlineLevelList::OpenSelected() {
    if (!Selected() || searching) return;
    const bool opened = SharedPlay::Open(*Selected());
    AudioKit::Play(opened ? "open" : "refuse");
    if (!opened) Say(SharedPlay::noRoom);
}
