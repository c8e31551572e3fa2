// Shows the game's log over all scenes. The first one stays until the program ends. A circle drawn with the
// pointer opens it. Its object receives OnLogViewerCreated, OnLogViewerShown, OnLogViewerHidden, and
// OnLogEntry with the text of each new line.
#pragma once

#include "engine/objects/component.h"
#include "engine/program/machine.h"
#include "scene/log/circle_gesture.h"
#include "scene/log/log_book.h"

#include <optional>
#include <set>
#include <string>

class LogViewerOverlay : public Component {
public:
    float unit = 32;      // height of a row, in pixels
    std::string userNote; // shown with the facts about the machine

    LogBook book;
    CircleGesture gesture;
    bool IsVisible() const { return visible; }
    void Show();
    void Hide();

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnGui() override;
    void OnDestroy() override;

private:
    enum View { Entries = 1, Facts = 2 };
    enum Column { Time, Scene, Memory, Rate };
    struct Setting;
    List<Setting> Settings();
    void ReadBuildText();
    static std::string CurrentDate();
    void Empty();
    LogSample Sample();
    void Take(const std::string& text, const std::string& details, LogKind kind);
    void LookForGesture();
    void FollowScene();

    // A scrolling part of the screen. The player can also drag it.
    struct Pane {
        Rect place;
        Vector2 corner;   // of the visible part
        float length = 0; // length of a growing list when it was last drawn
    };
    void FollowPointer();
    void Drag(Pane& pane) const;
    void DragAndFollow(Pane& pane, float Vector2::*axis, float length, float room) const;
    bool IsTapped(Rect place) const; // on the screen

    void DrawToolbar();
    bool Tool(const char* icon, const char* tip, bool on, const std::string& caption = "");
    void DrawEntries();
    void DrawRow(int row, float width);
    float DrawColumn(Column column, const LogSample& sample, float right, float top, Color ground) const;
    void DrawDetails();
    void DrawGraph();
    void DrawSample(const LogSample& sample, int number = -1) const;
    void DrawFacts();

    // Saved in the preferences.
    int view = Entries;
    bool visible = false, clearsOnSceneLoad = false, showsGraph = false;
    Array<bool, 4> columns;

    std::optional<Log::Listener> listener;
    std::set<std::string> scenes; // all scenes so far
    const std::string* scene = nullptr;
    double lastFrame = 0;
    float framesPerSecond = 0, memory = 0;
    std::string startTime, buildText;
    Machine::Facts machine;

    Rect toolbar;
    Pane list, details, graph, facts;
    float toolX = 0;       // place of the next button on the toolbar
    std::string pointedAt; // explanation of the button under the pointer
    int selected = -1, graphSelected = 0;
    Vector2 pressedAt, pointer, movement; // measured from the upper left corner
    bool dragged = false;
};
