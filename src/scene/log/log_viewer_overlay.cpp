#include "scene/log/log_viewer_overlay.h"

#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <ctime>

COMPONENT(LogViewerOverlay)
    .field("userNote", &LogViewerOverlay::userNote)
    .order(Order::Panel); // after the dialogs of the scene, to cover them

namespace {

Ref<LogViewerOverlay> theOne;

} // namespace

std::string LogViewerOverlay::CurrentDate() {
    const std::time_t now = std::time(nullptr);
    char text[32] = "";
    std::strftime(text, sizeof text, "%d.%m.%Y %H:%M:%S", std::localtime(&now));
    return text;
}

// 1 means on, any other value off.
struct LogViewerOverlay::Setting {
    const char* key;
    bool* value;
};

List<LogViewerOverlay::Setting> LogViewerOverlay::Settings() {
    return {{"log-viewer-shown", &visible},
            {"log-viewer-collapse", &book.collapse},
            {"log-viewer-clear-on-scene", &clearsOnSceneLoad},
            {"log-viewer-time", &columns[Time]},
            {"log-viewer-scene", &columns[Scene]},
            {"log-viewer-memory", &columns[Memory]},
            {"log-viewer-fps", &columns[Rate]},
            {"log-viewer-graph", &showsGraph},
            {"log-viewer-infos", &book.shown[LogBook::Infos]},
            {"log-viewer-warnings", &book.shown[LogBook::Warnings]},
            {"log-viewer-errors", &book.shown[LogBook::Errors]}};
}

void LogViewerOverlay::Awake() {
    if (theOne) {
        Log::Warning("The log viewer is there already.");
        return DestroyNow(Ref<GameObject>(gameObject));
    }
    theOne = this;
    gameObject->SendMessage("OnLogViewerCreated", {}, false);
    KeepAcrossScenes(gameObject);
    listener.emplace([this](const std::string& text, const std::string& details, LogKind kind) {
        Take(text, details, kind);
    });
    if (Screen::Width() >= 1000) unit = 48;

    for (const Setting& setting : Settings()) {
        *setting.value = Preferences::GetInt(setting.key, *setting.value) == 1;
    }
    const bool sawFacts = Preferences::GetInt("log-viewer-view", Entries) == Facts;
    machine = Machine::Describe();
    if (visible) Show();
    if (sawFacts) view = Facts;
}

void LogViewerOverlay::Start() {
    startTime = CurrentDate();
    ReadBuildText();
}

void LogViewerOverlay::ReadBuildText() {
    try {
        buildText = Files::Read(Files::AssetsFolder() + "/build.txt");
    } catch (const FileError& error) {
        Log::Error(error.what());
    }
}

void LogViewerOverlay::OnDestroy() {
    if (!listener) return; // this viewer is being removed, because there is one already
    listener.reset();
    for (const Setting& setting : Settings()) Preferences::SetInt(setting.key, *setting.value);
    Preferences::SetInt("log-viewer-view", view);
}

void LogViewerOverlay::Update() {
    FollowScene();
    memory = static_cast<float>(Machine::MemoryInUse()) / (1024 * 1024);
    framesPerSecond = static_cast<float>(1 / (::Time::RealSeconds() - lastFrame));
    lastFrame = ::Time::RealSeconds();
    if (!visible) LookForGesture();
}

void LogViewerOverlay::FollowScene() {
    if (scene && *scene == CurrentScene()) return;
    if (scene && clearsOnSceneLoad) Empty();
    scene = &*scenes.insert(CurrentScene()).first;
    Log::Information("The scene " + *scene + " has begun.");
}

void LogViewerOverlay::LookForGesture() {
    if (Input::Touches().Count() > 1) return gesture.StartAgain();
    if (Input::MouseReleased() && Input::Touches().empty()) return gesture.StartAgain();
    if (Input::MouseReleased()) return gesture.LetGo(); // a finger can be lifted between two circles
    if (!Input::MouseHeld()) return;
    const Vector2 size = {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    if (gesture.Follow(Input::PointerPosition(), size)) Show();
}

void LogViewerOverlay::Empty() {
    book.Clear();
    selected = -1;
}

LogSample LogViewerOverlay::Sample() {
    if (!scene) scene = &*scenes.insert(CurrentScene()).first;
    return {::Time::RealSeconds(), scene, memory, framesPerSecond};
}

void LogViewerOverlay::Take(const std::string& text, const std::string& details, LogKind kind) {
    if (!book.Add(text, details, kind, Sample())) {
        selected = -1;
        const std::string why = "The log held more than " + ToText(book.memoryLimit) + " MB and was emptied.";
        Log::Information(why); // nobody listens to messages written while listeners are called
        book.Add(why, "", LogKind::Information, Sample());
        return;
    }
    gameObject->SendMessage("OnLogEntry", text, false);
}

void LogViewerOverlay::Show() {
    visible = true;
    view = Entries;
    gameObject->SendMessage("OnLogViewerShown", {}, false);
}

void LogViewerOverlay::Hide() {
    visible = false;
    gesture.StartAgain();
    gameObject->SendMessage("OnLogViewerHidden", {}, false);
}
