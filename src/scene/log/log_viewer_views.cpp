// Draws the log viewer: buttons at the top, the list below, then the whole text of the selected line or a
// graph; or the facts about the machine.
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"
#include "scene/log/log_viewer_overlay.h"

#include <cmath>
#include <cstdio>

namespace {

constexpr Color Even = {0.2f, 0.17f, 0.3f, 1}, Odd = {0.25f, 0.22f, 0.36f, 1},
                Chosen = {0.247f, 0.494f, 0.91f, 1}, Off = {0.38f, 0.34f, 0.52f, 1},
                On = {0.72f, 0.52f, 0.14f, 1};
constexpr const char* ColumnIcons[] = {"time", "scene", "memory", "fps"};
constexpr const char* KindIcons[] = {"log", "warning", "error"};

std::string Number(double value, int digits) {
    char text[48];
    std::snprintf(text, sizeof text, "%.*f", digits, value);
    return text;
}

std::string Megabytes(double value) {
    return Number(value, 1) + " MB";
}

std::string MegabytesOf(std::size_t bytes) {
    return Megabytes(static_cast<double>(bytes) / (1024 * 1024));
}

std::string FirstLine(const std::string& text) {
    return text.substr(0, text.find('\n'));
}

void Fill(Rect place, Color color) {
    Gui::Picture(place, Texture2D::White(), color);
}

void Icon(Rect place, const std::string& name) {
    Gui::Picture(place, Resources::Load<Texture2D>("log/" + name));
}

// A line of text in a row of this height.
void Write(float left, float top, float width, float unit, const std::string& text,
           Gui::Align align = Gui::Align::Left) {
    Gui::Label({left, top + unit / 4, width, unit / 2}, text, {.size = unit / 2, .align = align});
}

float WidthOf(const std::string& text, float unit) {
    return Gui::TextWidth(text, {.size = unit / 2});
}

} // namespace

void LogViewerOverlay::FollowPointer() {
    const Vector2 place = Input::PointerPosition();
    const Vector2 now = {place.x, static_cast<float>(Screen::Height()) - place.y};
    movement = now - pointer;
    pointer = now;
    if (Input::MousePressed()) {
        pressedAt = now;
        dragged = false;
    }
    constexpr float Still = 6; // pixels; smaller movements are a tap
    dragged = dragged || (pointer - pressedAt).Length() > Still;
}

void LogViewerOverlay::Drag(Pane& pane) const {
    const bool holds = Input::MouseHeld() && !Input::MousePressed() && dragged;
    if (holds && pane.place.Contains(pressedAt.x, pressedAt.y)) pane.corner = pane.corner - movement;
}

// Keeps showing the end of a growing list if the player was looking at it.
void LogViewerOverlay::DragAndFollow(Pane& pane, float Vector2::*axis, float length, float room) const {
    const bool atEnd = pane.corner.*axis >= pane.length - room - unit / 2;
    Drag(pane);
    if (atEnd && length > pane.length) pane.corner.*axis = std::max(length - room, 0.0f);
    pane.length = length;
}

bool LogViewerOverlay::IsTapped(Rect place) const {
    return Input::MouseReleased() && !dragged && place.Contains(pointer.x, pointer.y);
}

void LogViewerOverlay::OnGui() {
    if (!visible) return;
    FollowPointer();
    constexpr float Frame = 8; // width of the frame around the window
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    const float listEnd = 0.75f * height, inside = width - 2 * Frame;
    toolbar = {Frame, Frame, inside, 2 * unit};
    list.place = {Frame, Frame + 2 * unit, inside, listEnd - Frame - 2 * unit};
    details.place = graph.place = {Frame, listEnd, inside, height - Frame - unit - listEnd};
    facts.place = {Frame, Frame, inside, height - 2 * Frame};

    const Gui::Window ground({0, 0, width, height}, "");
    if (view == Facts) return DrawFacts();
    DrawToolbar();
    DrawEntries();
    Fill({Frame, listEnd, inside, height - Frame - listEnd}, Even);
    if (showsGraph)
        DrawGraph();
    else
        DrawDetails();
    if (pointedAt.empty()) return;
    const float tipWidth = Gui::TextWidth(pointedAt) + 24;
    const Gui::Tooltip tip({std::min(pointer.x, width - tipWidth), list.place.y + 4, tipWidth, 34});
    Gui::Label({12, 7, tipWidth, 20}, pointedAt);
}

// The next button of the toolbar. True: it was pressed.
bool LogViewerOverlay::Tool(const char* icon, const char* tip, bool on, const std::string& caption) {
    constexpr float Tools = 15;
    const Rect place = {toolX, toolbar.y, toolbar.width / Tools, toolbar.height};
    toolX += place.width;
    const bool under = place.Contains(pointer.x, pointer.y);
    if (under) pointedAt = tip;
    Fill({place.x + 1, place.y, place.width - 2, place.height - 2},
         on || (under && Input::MouseHeld()) ? On : Off);
    const float middle = place.x + place.width / 2, captionTop = *icon ? 1.45f * unit : 0.75f * unit;
    if (*icon) Icon({middle - unit / 2, place.y + (caption.empty() ? unit / 2 : unit / 4), unit, unit}, icon);
    Gui::Label({place.x, place.y + captionTop, place.width, unit / 2}, caption,
               {.size = *icon ? 0.35f * unit : unit / 2, .align = Gui::Align::Middle});
    return IsTapped(place);
}

void LogViewerOverlay::DrawToolbar() {
    toolX = toolbar.x;
    pointedAt.clear();
    if (Tool("clear", "Empty the log", false)) Empty();
    if (Tool("collapse", "Equal lines once", book.collapse)) {
        book.collapse = !book.collapse;
        book.ListRows();
    }
    if (Tool("clear-on-scene", "Empty it with each new scene", clearsOnSceneLoad)) {
        clearsOnSceneLoad = !clearsOnSceneLoad;
    }
    const std::string captions[] = {Number(::Time::RealSeconds(), 2), *scene, Number(memory, 2),
                                    Number(framesPerSecond, 1)};
    constexpr const char* Tips[] = {"When", "In which scene", "Memory in use, MB", "Frames per second"};
    for (int column = Time; column <= Rate; ++column) {
        if (Tool(ColumnIcons[column], Tips[column], columns[column], captions[column])) {
            columns[column] = !columns[column];
        }
    }
    if (Tool("info", "About this machine", false)) view = Facts;
    for (LogBook::Group group : {LogBook::Infos, LogBook::Warnings, LogBook::Errors}) {
        constexpr const char* Tips[] = {"Messages", "Warnings", "Errors"};
        bool& on = book.shown[group];
        const bool byIcon = Tool(KindIcons[group], Tips[group], on);
        const bool byCount = Tool("", Tips[group], on, ToText(book.Count(group)));
        if (!byIcon && !byCount) continue;
        on = !on;
        book.ListRows();
    }
    if (Tool("close", "Close", false)) Hide();
}

void LogViewerOverlay::DrawEntries() {
    const float height = static_cast<float>(book.RowCount()) * unit, room = list.place.height;
    DragAndFollow(list, &Vector2::y, height, room);
    selected = std::min(selected, book.RowCount() - 1);

    const Gui::ScrollView scrolls(list.place, list.corner, {0, std::max(height, 1.0f)});
    constexpr float Scrollbar = 16;
    const float width = list.place.width - (height > room ? Scrollbar : 0);
    const int first = static_cast<int>(list.corner.y / unit);
    const int end = std::min(first + static_cast<int>(room / unit) + 2, book.RowCount());
    for (int row = first; row < end; ++row) DrawRow(row, width);
}

void LogViewerOverlay::DrawRow(int row, float width) {
    const LogEntry& entry = book.Row(row);
    const float top = static_cast<float>(row) * unit;
    const Color ground = row == selected ? Chosen : row % 2 == 0 ? Even : Odd;
    Fill({0, top, width, unit}, ground);
    Icon({0, top, unit, unit}, KindIcons[LogBook::GroupOf(entry.kind)]);
    Write(1.2f * unit, top, width, unit, FirstLine(*entry.text));

    float right = width;
    if (book.collapse) {
        const std::string count = ToText(entry.count);
        const float wide = WidthOf(count, unit) + unit / 2;
        right -= wide;
        Fill({right, top + 1, wide, unit - 2}, Off);
        Write(right, top, wide, unit, count, Gui::Align::Middle);
    }
    for (Column column : {Rate, Memory, Scene, Time}) {
        if (columns[column]) right = DrawColumn(column, entry.sample, right, top, ground);
    }
    const Rect onScreen = {list.place.x, list.place.y + top - list.corner.y, width, unit};
    if (IsTapped(onScreen) && list.place.Contains(pointer.x, pointer.y)) selected = row;
}

// Draws a column that ends at `right`. Returns its left edge, where the next column ends.
float LogViewerOverlay::DrawColumn(Column column, const LogSample& sample, float right, float top,
                                   Color ground) const {
    const std::string text = column == Time     ? Number(sample.time, 1)
                             : column == Scene  ? *sample.scene
                             : column == Memory ? Megabytes(sample.memory)
                                                : Number(sample.framesPerSecond, 1);
    const float left = right - WidthOf(text, unit) - 1.4f * unit;
    Fill({left, top, right - left, unit}, ground);
    Icon({left, top, unit, unit}, ColumnIcons[column]);
    Write(left + 1.1f * unit, top, right - left, unit, text);
    return left;
}

void LogViewerOverlay::DrawDetails() {
    if (selected < 0) return;
    const LogEntry& entry = book.Row(selected);
    Drag(details);
    {
        const Gui::ScrollView scrolls(details.place, details.corner, {});
        const Gui::Style style = {.size = unit / 2, .wrap = true};
        const float width = details.place.width - unit;
        Gui::Label(*entry.text, style, width);
        if (!entry.details->empty()) Gui::Label(*entry.details, style, width);
    }
    DrawSample(entry.sample);
}

// The lowest strip of the screen: the state of the machine when the selected line was written.
void LogViewerOverlay::DrawSample(const LogSample& sample, int number) const {
    const float top = details.place.y + details.place.height;
    float x = details.place.x;
    const auto add = [&](const char* icon, const std::string& text) {
        Icon({x, top, unit, unit}, icon);
        Write(x + 1.2f * unit, top, 400, unit, text);
        x += WidthOf(text, unit) + 2.2f * unit;
    };
    add("time", Number(sample.time, 2));
    add("scene", *sample.scene);
    add("memory", Megabytes(sample.memory));
    add("fps", Number(sample.framesPerSecond, 1));
    if (number >= 0) add("graph", ToText(number));
}

// A bar for each line of the log. Its height is the frame rate at that moment.
void LogViewerOverlay::DrawGraph() {
    constexpr float Step = 4, HighestRate = 120; // width of a bar in pixels; highest frame rate
    const List<LogEntry>& entries = book.Entries();
    const float length = static_cast<float>(entries.size()) * Step, room = graph.place.width;
    DragAndFollow(graph, &Vector2::x, length, room);
    const int first = static_cast<int>(graph.corner.x / Step);
    if (IsTapped(graph.place)) graphSelected = first + static_cast<int>((pointer.x - graph.place.x) / Step);

    float highRate = 0, lowRate = 100000, highMemory = 0, lowMemory = 100000;
    {
        Rect place = graph.place;
        place.height -= unit; // room for the lowest values below the graph
        const Gui::ScrollView scrolls(place, graph.corner, {std::max(length, 1.0f), 0});
        constexpr float Scrollbar = 16;
        const float floor = place.height - Scrollbar;
        const int end = std::min(first + static_cast<int>(room / Step), entries.Count());
        for (int i = first; i < end; ++i) {
            const LogSample& sample = entries[i].sample;
            highRate = std::max(highRate, sample.framesPerSecond);
            lowRate = std::min(lowRate, sample.framesPerSecond);
            highMemory = std::max(highMemory, sample.memory);
            lowMemory = std::min(lowMemory, sample.memory);
            const float bar = Clamp01(sample.framesPerSecond / HighestRate) * (floor - unit);
            Fill({static_cast<float>(i) * Step, floor - bar, Step - 1, bar}, i == graphSelected ? On : Off);
        }
    }
    if (graphSelected < entries.Count()) DrawSample(entries[graphSelected].sample, graphSelected);
    const auto tell = [&](float top, float mostMemory, float rate) {
        const float left = graph.place.x;
        Icon({left, top, unit, unit}, "memory");
        Write(left + 1.2f * unit, top, 200, unit, Megabytes(mostMemory));
        Icon({left + 5 * unit, top, unit, unit}, "fps");
        Write(left + 6.2f * unit, top, 200, unit, Number(rate, 1));
    };
    tell(graph.place.y, highMemory, highRate);
    tell(graph.place.y + graph.place.height - unit, lowMemory, lowRate);
}

void LogViewerOverlay::DrawFacts() {
    Drag(facts);
    const Gui::ScrollView scrolls(facts.place, facts.corner, {0, 19 * unit});
    float top = unit / 2;
    const auto add = [&](const char* icon, const char* what, const std::string& text) {
        if (*icon) Icon({unit, top, unit, unit}, icon);
        Write(2.5f * unit, top, facts.place.width, unit, what);
        Write(7 * unit, top, facts.place.width, unit, text);
        top += 1.1f * unit;
    };
    add("build", "Game", FirstLine(buildText));
    std::string device;
    for (const std::string& part : {machine.kind, machine.model, machine.name})
        device += (device.empty() || part.empty() ? "" : ", ") + part;
    add("device", "Machine", device);
    add("graphics", "Graphics", machine.graphics);
    if (machine.graphicsMemory > 0) add("", "Its memory", MegabytesOf(machine.graphicsMemory));
    add("", "Largest picture",
        machine.largestTexture > 0 ? ToText(machine.largestTexture) + " pixels" : "any");
    add("", "Screen", ToText(Screen::Width()) + " x " + ToText(Screen::Height()));
    add("memory", "Memory", MegabytesOf(machine.memory));
    add("", "In use",
        Megabytes(memory) + ", by the log " + Megabytes(book.EntriesMemory()) + ", by its measures " +
            Megabytes(book.SamplesMemory()));
    add("system", "System", machine.system);
    add("date", "Date", CurrentDate() + ", started " + startTime);
    add("time", "Seconds", Number(::Time::RealSeconds(), 3));
    add("fps", "Frames a second", Number(framesPerSecond, 1));
    add("note", "Note", userNote);
    add("scene", "Scene", *scene);

    const Rect back = {unit, top + unit / 2, 2 * unit, 2 * unit};
    Fill(back, Off);
    Icon({back.x + unit / 2, back.y + unit / 2, unit, unit}, "back");
    const Vector2 onScreen = Vector2{facts.place.x + back.x, facts.place.y + back.y} - facts.corner;
    if (IsTapped({onScreen.x, onScreen.y, back.width, back.height})) view = Entries;
}
