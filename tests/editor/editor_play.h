// Works in the board editor with pointer and keys, as a player does.
#pragma once

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "editor/board_editor_scene.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "play.h"
#include "save/progress_store.h"

#include <gtest/gtest.h>
#include <unistd.h>

class EditorPlay : public testing::Test {
protected:
    EditorPlay() { Begin(); }

    // Restarts the program. Only saved files are left.
    void Begin() {
        play.reset();
        AppOptions options;
        options.data = folder;
        play = std::make_unique<Play>("", options);
        GameState = {};
        ProgressStore::LoadProgress();
        Progress.firstVisits[0] = false; // help does not open automatically
        play->Open("BoardEditor");
        play->Frames(2);
    }
    BoardEditorScene& Editor() { return *BoardEditorScene::Instance; }

    void Do(const std::string& script) { play->Do(script); }
    // Taps the middle of a button as soon as it accepts presses.
    void Tap(const std::string& object) {
        const Vector2 place = PlaceOf(play->Object(object)->transform.Position(), 16);
        Do("move " + Text(place) + "\nwait 1\ntap " + Text(place) + "\nwait 12");
    }
    void Tap(int column, int row) { Do("tap " + CellPlace(column, row) + "\nwait 1"); }
    // Steps through the palette of items, from its first one to the left.
    void ChooseItem(int kind) {
        Do("key 4");
        for (int i = 0; i < ItemKinds::Count && Editor().items.Chosen().kind != kind; ++i) Do("key Left");
    }
    static Vector2 PlaceOf(Vector3 place, int layer) { return Camera::ForLayer(layer)->WorldToScreen(place); }
    std::string CellPlace(int column, int row) { return Text(PlaceOf({64.0f * column, 64.0f * row, 0}, 0)); }
    std::string CellText(int column, int row) { return TextOf(PieceAt({column, row})); }

    // The whole board as one text, without values that change with time.
    static std::string BoardText() {
        InPlay.level.stamp = 0;
        FindBoss(InPlay);
        return LevelTextOf(InPlay);
    }

    const std::string folder = testing::TempDir() + "editor-" + std::to_string(getpid());
    std::unique_ptr<Play> play;

    ~EditorPlay() override {
        play.reset();
        Files::Delete(folder);
    }

private:
    static std::string Text(Vector2 place) { return ToText(place.x) + " " + ToText(640 - place.y); }
};
