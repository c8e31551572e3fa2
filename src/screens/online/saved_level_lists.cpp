#include "screens/online/saved_level_lists.h"

#include "audio/audio_kit.h"
#include "data/state/in_play.h"
#include "data/state/kept_boards.h"
#include "data/state/player_progress.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "screens/online/online_level_list.h"
#include "screens/online/shared_play.h"
#include "ui/chosen_mark.h"
#include "ui/scene_parts.h"

MODULE(SavedLevelLists)
    .field("tabs", &SavedLevelLists::tabs)
    .field("rows", &SavedLevelLists::rows)
    .field("playButton", &SavedLevelLists::playButton)
    .field("keepButton", &SavedLevelLists::keepButton)
    .field("hint", &SavedLevelLists::hint)
    .message("SelectTab", &SavedLevelLists::SelectTab)
    .message("AddSelected", &SavedLevelLists::AddSelected)
    .message("Delete", &SavedLevelLists::Delete)
    .message("MoveUp", &SavedLevelLists::MoveUp)
    .message("MoveDown", &SavedLevelLists::MoveDown)
    .message("Play", &SavedLevelLists::Play);

// ---- a list ----

int SavedLevelList::Count() const {
    return Progress.keptTexts[number].Count();
}

bool SavedLevelList::Has(const SharedBoard& board) const {
    return Progress.keptIds[number].Contains(board.entry.id);
}

bool SavedLevelList::Add(const SharedBoard& board) {
    if (Progress.keptTexts[number].size() >= MostKeptBoards) return false;
    Progress.keptTexts[number].Add(board.text);
    Progress.keptNames[number].Add(board.title);
    Progress.keptSizes[number].Add(board.size);
    Progress.keptWorlds[number].Add(board.world);
    Progress.keptIds[number].Add(board.entry.id);
    Progress.keptPreviews[number].Add({board.picture->Pixels().ToPng()});
    return true;
}

void SavedLevelList::Remove(int place) {
    ForEachPartOfKept(number, [place](auto& part) { part.RemoveAt(place); });
}

void SavedLevelList::Swap(int place, int other) {
    if (std::min(place, other) < 0 || std::max(place, other) >= Count()) return;
    ForEachPartOfKept(number, [=](auto& part) { std::swap(part[place], part[other]); });
}

SharedBoard SavedLevelList::At(int place) const {
    SharedBoard board;
    board.entry.id = Progress.keptIds[number][place];
    board.title = Progress.keptNames[number][place];
    board.size = Progress.keptSizes[number][place];
    board.world = Progress.keptWorlds[number][place];
    const PixelImage picture = PixelImage::FromPng(Progress.keptPreviews[number][place].bytes);
    if (picture.width > 0) board.picture = std::make_shared<Texture2D>(picture);
    return board;
}

// ---- on the screen ----

void SavedLevelLists::ApplyStartTab() {
    SelectTab(InPlay.mode == Modes::Journey || InPlay.mode == Modes::Quest ? 2
              : InPlay.mode == Modes::Campaign                             ? 3
                                                                           : 1);
}

void SavedLevelLists::SelectTab(int newTab) {
    tab = newTab;
    MarkChosen(tabs, tab - 1);
    Show();
}

void SavedLevelLists::Show() {
    const int count = Current().Count();
    for (int i = 0; i < rows.Count(); ++i) {
        rows[i]->SetActive(i < count);
        if (i >= count) continue;
        rows[i]->GetComponent<SharedBoardView>()->Show(Current().At(i));
        rows[i]->transform.FindChild("Up")->SetActive(i > 0);
        rows[i]->transform.FindChild("Down")->SetActive(i < count - 1);
    }
    hint->SetActive(count == 0);
    playButton->SetActive(count > 0 && SharedPlay::CanPlay(tab - 1));
    ShowWhetherKept();
}

void SavedLevelLists::ShowWhetherKept() {
    const SharedBoard* board = screen.Selected();
    const bool isKept = board && SavedLevelList(board->kind).Has(*board);
    Write(keepButton->transform.FindChild("Text")->GetComponent<KitTextLabel>(),
          isKept ? "In my list" : "Keep");
}

void SavedLevelLists::AddSelected() {
    const SharedBoard* board = screen.Selected();
    if (!board) return;
    SelectTab(board->kind + 1);
    if (Current().Has(*board)) {
        AudioKit::Play("refuse");
        return screen.Say("It is in your list already.");
    }
    if (!Current().Add(*board)) {
        AudioKit::Play("refuse");
        return screen.Say("Ten at most: delete one first.");
    }
    AudioKit::Play("success");
    Show();
    ProgressStore::SaveProgress();
}

void SavedLevelLists::Delete(int row) {
    if (row > Current().Count()) return;
    AudioKit::Play("erase");
    Current().Remove(row - 1);
    Show();
    screen.Say("");
}

void SavedLevelLists::Move(int row, int by) {
    AudioKit::Play("click");
    Current().Swap(row - 1, row - 1 + by);
    Show();
}

void SavedLevelLists::MoveUp(int row) {
    Move(row, -1);
}

void SavedLevelLists::MoveDown(int row) {
    Move(row, 1);
}

void SavedLevelLists::Play(int row) {
    if (row > Current().Count() || !SharedPlay::CanPlay(tab - 1) || !SharedPlay::OpenKept(tab - 1, row - 1)) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("open");
}
