#include "engine/program/app.h"

#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/folder_lock.h"
#include "engine/base/log.h"
#include "engine/base/preferences.h"
#include "engine/base/random.h"
#include "engine/base/web.h"
#include "engine/controls/gui.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/hidden_window.h"
#include "engine/drawing/texture.h"
#include "engine/input/gestures.h"
#include "engine/input/input_events.h"
#include "engine/input/window_input.h"
#include "engine/objects/data_node.h"
#include "engine/objects/resources.h"
#include "engine/objects/world.h"
#include "engine/program/app_options.h"
#include "engine/program/external_shutdown.h"
#include "engine/program/input_script.h"
#include "engine/sound/mixer.h"

#include <SDL.h>
#include <malloc.h>

#include <chrono>
#include <filesystem>
#include <thread>

namespace {

constexpr double frameTime = 1.0 / 60;

using Calls = std::vector<std::function<void()>>;
Calls& StartCalls() {
    static Calls calls;
    return calls;
}
Calls& FrameCalls() {
    static Calls calls;
    return calls;
}
Calls& MinimisedCalls() {
    static Calls calls;
    return calls;
}
Calls& ExitCalls() {
    static Calls calls;
    return calls;
}

AppOptions options;
InputScript script;
std::string firstScene;
std::string temporaryData; // deleted at the end
FolderLock dataLock;
bool running = false, quitting = false, ending = false, startingUp = false, resting = false,
     isMinimised = false;
int framesPlayed = 0;
std::chrono::steady_clock::time_point lastFrame, lastEvent;

// Without a window the game does not use the player's own progress.
void ChooseDataFolder() {
    if (!options.data.empty()) {
        Files::SetDataFolder(std::filesystem::absolute(options.data).string());
    } else if (options.headless) {
        std::string pattern = (std::filesystem::temp_directory_path() / "coverfell-XXXXXX").string();
        if (mkdtemp(pattern.data())) temporaryData = pattern;
        Files::SetDataFolder(pattern);
    }
}

// Pauses everything while the window is hidden.
void Rest(bool rests) {
    if (resting == rests) return;
    resting = rests;
    World::SetPaused(rests);
    Mixer::SetPaused(rests);
    lastFrame = std::chrono::steady_clock::now();
}

bool NextEvent(SDL_Event& event) {
    constexpr int Patience = 250;    // milliseconds between two looks at requests from outside
    constexpr int BetweenCalls = 20; // in units of Patience: about 5 seconds
    for (int waited = 1; resting && !ExternalShutdown::IsAskedFor(); ++waited) {
        if (SDL_WaitEventTimeout(&event, Patience)) return true;
        Rest(isMinimised || HiddenWindow::IsHidden());
        if (waited % BetweenCalls != 0) continue;
        for (const auto& call : MinimisedCalls())
            World::Guard([] { return std::string("minimised game"); }, call);
    }
    return SDL_PollEvent(&event);
}

void TakeWindowEvents() {
    SDL_Event event;
    while (NextEvent(event)) {
        if (event.type == SDL_QUIT) {
            quitting = true;
            resting = false;
        }
        if (event.type == SDL_WINDOWEVENT) {
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) isMinimised = true;
            // Some desktops don't report that the window is visible again.
            if (event.window.event == SDL_WINDOWEVENT_RESTORED ||
                event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
                isMinimised = false;
            if (!quitting) Rest(isMinimised || HiddenWindow::IsHidden());
        }
        lastEvent = std::chrono::steady_clock::now();
        Drawing::HandleEvent(event);
        WindowInput::Take(event);
    }
    if (!quitting) Rest(isMinimised || HiddenWindow::IsHidden());
    WindowInput::Refresh();
    constexpr auto UntilCalm = std::chrono::seconds(3);
    Drawing::SetCalm(std::chrono::steady_clock::now() - lastEvent > UntilCalm);
}

// Seconds since the last frame.
double PassedTime() {
    if (options.headless) return frameTime;
    auto now = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(now - std::exchange(lastFrame, now)).count();
}

// Without a graphics device that waits for the screen, the game waits itself. More frames would only use
// power.
void WaitForScreen() {
    SDL_RendererInfo device;
    if (options.headless || SDL_GetRendererInfo(Drawing::Device(), &device) != 0) return;
    constexpr Uint32 Waits = SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC;
    if ((device.flags & Waits) == Waits) return;
    std::this_thread::sleep_until(lastFrame + std::chrono::duration<double>(frameTime));
}

// If two games used the same folder, the second one could restore old progress.
bool HasDataForItself() {
    const std::string folder = Files::DataFolder();
    const bool isItsOwn = options.data.empty() || !Files::FolderExists(folder);
    try {
        Files::CreateFolder(folder);
        Files::MakePrivate(folder, isItsOwn); // a password could be guessed with what is saved there
    } catch (const FileError& error) {
        Log::Warning(std::string("nothing can be saved: ") + error.what()); // the game can still be played
    }
    if (dataLock.Take(folder)) return true;
    const char* text = "Coverfell is open already. Look for its window, or close it first.";
    Log::Warning(text);
    if (!options.headless) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Coverfell", text, nullptr);
    return false;
}

void SaveWhatCounts() {
    ending = true;
    for (const auto& call : ExitCalls()) {
        World::Guard([] { return std::string("end of the program"); }, call);
    }
    Preferences::Save();
}

void ResetEngine() {
    Log::ResetFailureCount();
    Time::Reset();
    InputEvents::Reset();
    TouchKit::Reset();
    World::Clear(); // tests may have left objects
    auto now = std::chrono::system_clock::now().time_since_epoch().count();
    Random::Seed(options.seed.value_or(options.headless ? 1 : static_cast<std::uint64_t>(now)));
}

// Pictures and music need large blocks of memory. Getting each of them from the system takes longer than the
// work itself, so the game keeps free blocks for the next one.
void KeepMemory() {
    constexpr int Largest = 32 << 20, Most = 128 << 20;
    mallopt(M_MMAP_THRESHOLD, Largest);
    mallopt(M_TRIM_THRESHOLD, Most);
}

// The start-up ends when it asks for the next scene. If another one was given by --scene, that one opens
// instead.
void FollowStartUp() {
    constexpr int Longest = 3600; // frames
    if (startingUp && !IsSceneLoading() && Time::FrameNumber() > Longest) {
        Log::Error("the start-up asks for no other scene");
        quitting = true;
    }
    if (!startingUp || !IsSceneLoading()) return;
    startingUp = false;
    World::WantScene(options.scene);
}

} // namespace

namespace App {

bool AtStart(std::function<void()> call) {
    StartCalls().push_back(std::move(call));
    return true;
}
bool EachFrame(std::function<void()> call) {
    FrameCalls().push_back(std::move(call));
    return true;
}
bool WhileMinimised(std::function<void()> call) {
    MinimisedCalls().push_back(std::move(call));
    return true;
}
bool AtExit(std::function<void()> call) {
    ExitCalls().push_back(std::move(call));
    return true;
}
bool AddCommand(const std::string& name, std::function<void(const std::string&)> run) {
    InputScript::AddCommand(name, std::move(run));
    return true;
}

void Quit() {
    quitting = true;
}
bool IsEnding() {
    return ending;
}
bool IsHeadless() {
    return running && options.headless;
}
const std::string& OrderedScene() {
    return options.scene;
}
void AddScript(const std::string& text, const std::string& name) {
    script.Add(text, name);
}
bool IsScriptDone() {
    return script.IsDone() && !InputEvents::AreWaiting();
}

bool Start(const AppOptions& given) {
    KeepMemory();
    options = given;
    quitting = ending = resting = isMinimised = startingUp = false;
    framesPlayed = 0;
    ResetEngine();
    ChooseDataFolder();
    if (!HasDataForItself()) return false;
    try {
        DataNode project = DataNode::ReadFile(Resources::Folder() + "/project.yaml");
        InputEvents::ReadBindings(project);
        firstScene = project.Get("first scene").AsText();
        if (!options.scene.empty() && !SceneExists(options.scene)) {
            throw Failure("there is no scene '" + options.scene + "'");
        }
        if (!options.input.empty()) script.Add(Files::Read(options.input), options.input);
        if (options.headless)
            Drawing::OpenWithoutWindow();
        else if (!Drawing::OpenWindow("Coverfell", Resources::Load<Texture2D>("textures/icon")->Pixels()))
            return false;
        Mixer::Start(options.headless, options.sound);
    } catch (const Failure& failure) {
        Log::Error(failure.what());
        return false;
    }
    running = true;
    if (!options.headless) ExternalShutdown::WatchDisplay(SaveWhatCounts);
    for (const auto& call : StartCalls()) {
        World::Guard([] { return std::string("start of the program"); }, call);
    }
    if (!GameOptions::Use(options.game)) return false;
    startingUp = !options.scene.empty() && options.scene != firstScene;
    LoadScene(firstScene);
    lastFrame = std::chrono::steady_clock::now();
    return true;
}

bool RunFrame() {
    if (ExternalShutdown::IsAskedFor()) quitting = true;
    if (options.headless)
        Web::KeepPace();
    else
        TakeWindowEvents();
    if (!startingUp) {
        // Input starts after the first visible frame.
        if (framesPlayed > 0) script.RunFrame();
        ++framesPlayed;
    }
    double passed = PassedTime();
    Time::Advance(passed);
    InputEvents::BeginFrame();
    Log::TellLinesOfOtherThreads();
    for (const auto& call : FrameCalls()) World::Guard([] { return std::string("begin of a frame"); }, call);
    World::RunFrame();
    FollowStartUp();

    bool scriptEnds = options.headless && options.frames < 0 && !options.input.empty() && IsScriptDone();
    bool last = quitting || scriptEnds || (options.frames >= 0 && framesPlayed >= options.frames);
    if (last && !options.screenshot.empty()) Drawing::SaveScreenshot(options.screenshot);
    Drawing::Begin();
    World::RunGui();
    Gui::Draw();
    Drawing::End();
    Mixer::RunFrame(passed);
    WaitForScreen();
    return !last;
}

void Stop() {
    if (std::exchange(running, false)) {
        SaveWhatCounts();
        World::Clear();
        World::ForgetScene();
        Preferences::Save();
    }
    Mixer::Stop();
    Gui::Reset();
    Drawing::Close();
    script.Clear();
    dataLock.Release();
    if (!temporaryData.empty()) {
        std::error_code ignored;
        std::filesystem::remove_all(temporaryData, ignored);
        temporaryData.clear();
    }
}

} // namespace App
