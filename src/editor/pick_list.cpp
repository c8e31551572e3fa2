#include "editor/pick_list.h"

#include "audio/audio_kit.h"
#include "editor/board_editor_scene.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "ui/chosen_mark.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

#include <utility>

RECORD(PickEntry)
    .field("value", &PickEntry::value)
    .field("picture", &PickEntry::picture)
    .field("words", &PickEntry::words);

COMPONENT(PickList)
    .field("entries", &PickList::entries)
    .field("list", &PickList::list)
    .field("picture", &PickList::picture)
    .field("chosen", &PickList::chosen)
    .message("Open", &PickList::Open)
    .message("Choose", &PickList::Choose);

void PickList::Open() {
    AudioKit::Play("open");
    Ref<GameObject> opened =
        BoardEditorScene::Instance->panels.Open({.pages = {list}, .at = gameObject, .place = {6, -8, -40}});
    for (int i = 0; i < entries.Count(); ++i) {
        Ref<GameObject> button = opened->transform.FindChild("Entry" + ToText(i + 1));
        Fill(button, entries[i]);
        button->GetComponent<KitButton>()->press = {gameObject, "Choose", i + 1};
        MarkChosen(button, i == 0);
    }
}

void PickList::Fill(const Ref<GameObject>& button, const PickEntry& entry) {
    button->transform.FindChild("Icon")->GetComponent<KitSprite>()->SetSprite(entry.picture);
    Write(button->transform.FindChild("Text")->GetComponent<KitTextLabel>(), entry.words);
}

void PickList::Choose(int place) {
    AudioKit::Play("click");
    Panels::Close();
    const int value = entries[place - 1].value;
    Show(value);
    chosen.Send(value);
}

void PickList::Show(int value) {
    for (PickEntry& entry : entries) {
        if (entry.value != value) continue;
        std::swap(entry, entries[0]);
        break;
    }
    Refresh();
}

void PickList::SetPicture(int value, const std::string& sprite) {
    for (PickEntry& entry : entries) {
        if (entry.value == value) entry.picture = Resources::Load<SpriteAsset>(sprite);
    }
    Refresh();
}

void PickList::Refresh() {
    picture->SetSprite(entries[0].picture);
}
