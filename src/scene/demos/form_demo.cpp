// A form with all its controls, and a dialog that picks one of the player's boards.
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "engine/base/files.h"
#include "engine/controls/gui.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "save/file_names.h"
#include "scene/demos/file_browser_window.h"
#include "scene/demos/form_controls.h"
#include "ui/kit_button.h"
#include "ui/panels.h"

#include <memory>

// Visible together with its object. The editor opens the chosen board next.
class LevelOpenDialog : public Component {
public:
    std::string currentName;

    void OnEnable() override {
        const std::string folder = Files::DataFolder() + "/saved/puzzle-boards";
        browser = std::make_unique<FileBrowserWindow>(
            Rect{180, 70, 600, 500}, "Choose a board", folder, "*" + Ending,
            [this](const std::string& path) { OnFilePicked(path); });
        browser->folderPicture = Resources::Load<Texture2D>("icons/open");
        browser->filePicture = Resources::Load<Texture2D>("icons/map");
    }
    void OnDisable() override { browser = nullptr; }
    void OnGui() override { browser->Draw(); }

private:
    inline static const std::string Ending = ".saved";

    void OnFilePicked(const std::string& path) {
        if (!path.empty()) {
            const std::string file = path.substr(path.rfind('/') + 1);
            currentName = NameOfFile(file.substr(0, file.rfind(Ending)));
            ToOpen.recordName = currentName;
            Editing.fileWasPicked = true;
        }
        Panels::Close();
    }

    std::unique_ptr<FileBrowserWindow> browser;
};

class FormDemo : public Component {
public:
    Ref<LevelOpenDialog> dialog;
    Ref<KitButton> backButton;

    // In a field, Escape first leaves the field.
    void Update() override { backButton->key = Input::IsTyping() ? "" : "back"; }

    void OnGui() override {
        if (dialog->gameObject->IsActive()) return;
        const Gui::Window window({180, 60, 600, 520}, "A form");
        using namespace FocusGuiBehaviour;
        Gui::Label({30, 60, 200, 24}, "Name");
        if (name.Field({180, 54, 390, 34}, 30)) ++changes;
        Gui::Label({30, 102, 200, 24}, "What you say");
        if (words.Field({180, 98, 390, 70}, 200, true)) ++changes;
        Gui::Label({30, 180, 540, 24}, "Changes that count: " + std::to_string(changes));
        TextEntry({180, 212, 390, 43}, search);
        Gui::Label({30, 222, 150, 24}, "Search");
        TextEntry({180, 262, 390, 43}, secret, 20, true);
        Gui::Label({30, 272, 150, 24}, "Secret");
        LabelledSwitch({30, 318, 300, 30}, sound, sound > 0.5f ? "Sound is on" : "Sound is off");
        LabelledSlider({30, 368, 540, 30}, 150, page, 0, 4, "Page");
        const int current = RoundToInt(page);
        PageDots({300, 420}, {0, 0, 0, -1, -1}, current, 1.5f);
        Gui::Label({30, 462, 300, 24},
                   "Board: " + (dialog->currentName.empty() ? "none yet" : dialog->currentName));
        if (Gui::Button({410, 456, 160, 36}, "Choose a board")) Panels::Open({.object = dialog->gameObject});
    }

private:
    FocusGui name, words;
    int changes = 0;
    std::string search, secret;
    float sound = 1, page = 0;
};

COMPONENT(LevelOpenDialog);
COMPONENT(FormDemo).field("dialog", &FormDemo::dialog).field("backButton", &FormDemo::backButton);
