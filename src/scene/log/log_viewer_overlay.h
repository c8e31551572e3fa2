// The game's log on the screen, over whatever scene runs. The first one stays until the program ends; a
// circle drawn with the pointer opens it. Its object hears OnLogViewerCreated, OnLogViewerShown,
// OnLogViewerHidden, and OnLogEntry with the text of each new line.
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
    std::string userNote; // shown among the facts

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

    // Every part of the screen that scrolls does so when the pointer drags it, too.
    struct Pane {
        Rect place;
        Vector2 corner;   // of what is seen of it
        float length = 0; // of a growing list, when it was last drawn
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

    // Kept among the preferences.
    int view = Entries;
    bool visible = false, clearsOnSceneLoad = false, showsGraph = false;
    Array<bool, 4> columns;

    std::optional<Log::Listener> listener;
    std::set<std::string> scenes; // all that were seen
    const std::string* scene = nullptr;
    double lastFrame = 0;
    float framesPerSecond = 0, memory = 0;
    std::string startTime, buildText;
    Machine::Facts machine;

    Rect toolbar;
    Pane list, details, graph, facts;
    float toolX = 0;       // where the next button of the toolbar stands
    std::string pointedAt; // what it is for
    int selected = -1, graphSelected = 0;
    Vector2 pressedAt, pointer, movement; // from the upper left corner
    bool dragged = false;
};
