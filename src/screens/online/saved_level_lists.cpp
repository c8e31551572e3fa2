#include "screens/online/saved_level_lists.h"

#include "audio/audio_kit.h"
#include "data/state/in_play.h"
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
    .field("hint", &SavedLevelLists::hint)
    .message("SelectTab", &SavedLevelLists::SelectTab)
    .message("AddSelected", &SavedLevelLists::AddSelected)
    .message("Delete", &SavedLevelLists::Delete)
    .message("MoveUp", &SavedLevelLists::MoveUp)
    .message("MoveDown", &SavedLevelLists::MoveDown)
    .message("Play", &SavedLevelLists::Play);

namespace {

SharedBoard AsShared(const SavedLevel& level) {
    SharedBoard board;
    board.entry.id = level.id;
    board.title = level.title;
    board.size = level.size;
    board.world = level.world;
    constexpr int longest = 64; // a restored progress may hold anything
    const PixelImage picture = PixelImage::FromPng(level.preview, longest);
    if (picture.width > 0) board.picture = std::make_shared<Texture2D>(picture);
    return board;
}

} // namespace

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
        rows[i]->GetComponent<SharedBoardView>()->Show(AsShared(Current()[i]));
        rows[i]->transform.FindChild("Up")->SetActive(i > 0);
        rows[i]->transform.FindChild("Down")->SetActive(i < count - 1);
    }
    hint->SetActive(count == 0);
    playButton->SetActive(count > 0 && SharedPlay::CanPlay(tab - 1));
}

void SavedLevelLists::AddSelected() {
    const SharedBoard* board = screen.Selected();
    if (!board) return;
    if (board->kind + 1 != tab) {
        AudioKit::Play("refuse");
        return screen.Say(
            "The open list is for another kind of board. Choose the right one beside \"My list\".");
    }
    if (std::ranges::find(Current(), board->entry.id, &SavedLevel::id) != Current().end()) {
        AudioKit::Play("refuse");
        return screen.Say("It is in your list already.");
    }
    if (Current().size() >= MostSavedLevels) {
        AudioKit::Play("refuse");
        return screen.Say("Ten at most: delete one first.");
    }
    Current().Add({board->entry.id, board->title, board->text, board->size, board->world,
                   board->picture->Pixels().ToPng()});
    AudioKit::Play("success");
    Show();
    ProgressStore::SaveProgress();
}

void SavedLevelLists::Delete(int row) {
    if (row > Current().Count()) return;
    if (!deletion.Means({row, Current()[row - 1].id})) {
        AudioKit::Play("refuse");
        return screen.Say("Press again to delete it from your list.");
    }
    AudioKit::Play("erase");
    Current().RemoveAt(row - 1);
    Show();
    ProgressStore::SaveProgress();
    screen.Say("");
}

void SavedLevelLists::Move(int row, int by) {
    AudioKit::Play("click");
    const int place = row - 1, other = place + by;
    if (std::min(place, other) < 0 || std::max(place, other) >= Current().Count()) return;
    std::swap(Current()[place], Current()[other]);
    Show();
    ProgressStore::SaveProgress();
}

void SavedLevelLists::MoveUp(int row) {
    Move(row, -1);
}

void SavedLevelLists::MoveDown(int row) {
    Move(row, 1);
}

void SavedLevelLists::Play() {
    const std::string problem = SharedPlay::OpenKept(tab - 1, 0);
    AudioKit::Play(problem.empty() ? "open" : "refuse");
    screen.Say(problem);
}
