// The dialog for signs and talking figures: the player writes their texts and chooses their looks and
// rewards.
#pragma once

#include "data/levels/choice_records.h"
#include "data/state/fixed_texts.h"
#include "engine/base/containers.h"
#include "rules/cells/path_finder.h"

#include <string>
#include <vector>

class BoardEditorScene;

class RecordDialog {
public:
    explicit RecordDialog(BoardEditorScene& editor) : editor(editor) {}

    void Open(GridPoint cell);                       // does nothing if the piece on the cell has no text
    void OpenNew(GridPoint cell);                    // if the player cancels, a new sign is removed again
    void Draw();                                     // each frame
    const std::string& LastLook(int itemKind) const; // chosen for this kind before

private:
    enum class Page { Closed, Words, Looks, Rewards };

    void Close();
    void DrawWords();
    void DrawOption(int option, float top);
    using TextOf = std::string (*)(const std::string& value);
    void DrawChoice(const std::string& title, const std::vector<std::string>& values,
                    const std::string& present, TextOf picture, TextOf words);
    std::string& Present();
    void Choose(const std::string& value);
    void Turn(Page choice);
    void Finish();
    void KeepWords();
    std::size_t FieldsOfOption() const { return HasNumbers(itemKind) ? 3 : 2; }
    std::string& AmountOf(int option) {
        return fields[static_cast<std::size_t>(option) * FieldsOfOption() + 2];
    }
    std::string& RewardOf(int option) {
        return fields[(static_cast<std::size_t>(option) + 1) * FieldsOfOption()];
    }

    BoardEditorScene& editor;
    Page page = Page::Closed;
    bool wantsKeyboard = false, wasRefused = false, isNewSign = false;
    GridPoint cell;
    int itemKind = 0, number = 0;
    std::vector<std::string> fields;    // of the record; a sign has only its text
    int option = 0;                     // whose reward is being chosen
    std::string explained, explanation; // the reward that was pointed at last, and its text
    Array<std::string, 5> lastLooks = {
        {DefaultLooks[0], DefaultLooks[1], DefaultLooks[2], DefaultLooks[3], DefaultLooks[4]}};
};
