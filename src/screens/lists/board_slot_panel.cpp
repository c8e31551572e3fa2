#include "screens/lists/board_slot_panel.h"

#include "audio/audio_kit.h"
#include "data/levels/level_text.h"
#include "data/levels/text_rules.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/objects/class_table.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "ui/panels.h"

#include <utility>

COMPONENT(BoardSlotPanel)
    .field("saves", &BoardSlotPanel::saves)
    .message("OpenedBy", &BoardSlotPanel::OpenedBy);

namespace {

constexpr int longestTitle = 20, longestNote = 99;
constexpr float slotHeight = 84;

// Every saved slot has a title.
bool IsFilled(int slot) {
    return !Progress.slots[slot].title.empty();
}

std::string FileOf(int slot) {
    return GameData::LevelRecordFile(GameData::SlotRecord(slot + 1));
}

// Reads the title from the slot's file, not from the progress: all players of this machine share the slots.
void LookInto(int slot) try {
    if (!GuardedFiles::Exists(FileOf(slot))) {
        Progress.slots[slot] = {};
        return;
    }
    const LevelTextRecord level = ReadLevelText(SaveKitApi::Load<std::string>(FileOf(slot)));
    Progress.slots[slot] = {level.title, level.note};
} catch (const Failure&) {
    // Opening the slot reports what is wrong with it.
    if (!IsFilled(slot)) Progress.slots[slot].title = "A damaged board";
}

// A text field with a hint while it is empty. True: the player has pressed Return.
bool Field(float top, std::string& text, int longest, const std::string& hint) {
    constexpr Color faintInk = {0.18f, 0.145f, 0.263f, 0.75f};
    Gui::TextField({52, top, 350, 32}, text, longest, Separators::OfRecordFields);
    const bool entered = Gui::EnterPressedInField();
    if (text.empty()) Gui::Label({64, top + 7, 330, 22}, hint, {.color = faintInk, .size = 17});
    return entered;
}

} // namespace

void BoardSlotPanel::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    for (int i = 0; i < 4; ++i) LookInto(i);
}

void BoardSlotPanel::OnGui() {
    Gui::Window window({210, 90, 540, 460}, saves ? "Save to a quick slot" : "Open a quick slot");
    for (int i = 0; i < 4; ++i) DrawSlot(i);
    notice.Draw({20, 416, 500, 24});
    if (Gui::CloseButton()) Panels::Dismiss();
}

void BoardSlotPanel::DrawSlot(int slot) {
    const float top = 58 + slotHeight * static_cast<float>(slot);
    Gui::Label({20, top + 14, 24, 40}, ToText(slot + 1), {.color = {}, .size = 30});
    const auto& [title, note] = Progress.slots[slot];
    if (saves) {
        const std::string question = "Press again to replace \"" + title + "\" in slot " + ToText(slot + 1);
        // The hints tell what the slot has, and before the press that replaces it, what it gets.
        const auto hint = [&](const std::string& old, const std::string& own, const char* whenEmpty) {
            const bool getsOwn = IsOwn(slot) || notice.Says(question);
            return !IsFilled(slot) ? whenEmpty : TextRules::OneLine(getsOwn ? own : old, 40);
        };
        const bool named = Field(top, titles[slot], longestTitle, hint(title, InPlay.level.title, "Name")),
                   told = Field(top + 36, notes[slot], longestNote,
                                hint(note, InPlay.level.note, "What is it about?")),
                   pressed = Gui::Button({410, top + 13, 110, 42}, IsFilled(slot) ? "Replace" : "Save");
        if (!named && !told && !pressed) return;
        // Return may only end the input of the name.
        if (!IsFilled(slot) || (pressed && IsOwn(slot)) || notice.Insists(question)) Save(slot);
        return;
    }
    constexpr Color faint = {1, 1, 1, 0.7f};
    if (IsFilled(slot)) {
        Gui::Label({52, top + 4, 350, 26}, title);
        Gui::Label({52, top + 30, 350, 40}, note, {.color = faint, .size = 16, .wrap = true});
    } else {
        Gui::Label({52, top + 20, 350, 26}, "Empty", {.color = faint});
    }
    Gui::Disabled empty(!IsFilled(slot));
    if (Gui::Button({410, top + 13, 110, 42}, "Open")) Open(slot);
}

bool BoardSlotPanel::IsOwn(int slot) const {
    return FileOf(slot) == Editing.boardFile;
}

// The board keeps its own name if the player has typed none. With the name of the old board in this slot, the
// two would look the same.
void BoardSlotPanel::Save(int slot) {
    const auto first = [](std::initializer_list<std::string> texts) {
        return *std::ranges::find_if_not(texts, TextRules::IsBlank);
    };
    const std::string title = first({titles[slot], InPlay.level.title, DefaultTitleText}),
                      note = first({notes[slot], InPlay.level.note, DefaultNoteText});
    const BoardSlot before = std::exchange(Progress.slots[slot], {title, note});
    const auto save = [&] { return ProgressStore::SaveLevelRecord(GameData::SlotRecord(slot + 1)); };
    if (ProgressStore::SaveNamed(title, note, save)) {
        AudioKit::Play("success");
        return Close("Saved in slot " + ToText(slot + 1) + ". Play it here with \"Try it out\"");
    }
    Progress.slots[slot] = before;
    notice.Say("Can't save it: the disk may be full");
}

void BoardSlotPanel::Open(int slot) {
    AudioKit::Play("success");
    ToOpen.recordName = GameData::SlotRecord(slot + 1);
    Editing.recordWasPicked = true;
    Close();
}

void BoardSlotPanel::Close(const std::string& outcome) {
    owner->SendMessage("CloseDialog", outcome);
}
