#include "engine/program/app_options.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/input/input_events.h"
#include "engine/objects/prefab.h"
#include "engine/objects/resources.h"
#include "engine/objects/scene_files.h"
#include "engine/objects/world.h"
#include "engine/pictures/pictures.h"
#include "engine/program/external_shutdown.h"

#include <cstdio>
#include <cstring>
#include <set>

namespace {

struct Option {
    std::string name, placeholder, help;
    std::function<void(AppOptions& options, const std::string& value)> read;
};

const std::vector<Option> ownOptions = {
    {"headless", "", "plays without a window, as fast as the machine can",
     [](AppOptions& options, const std::string&) { options.headless = true; }},
    {"scene", "NAME", "opens this scene after the start-up",
     [](AppOptions& options, const std::string& value) { options.scene = value; }},
    {"frames", "N", "ends after this many frames",
     [](AppOptions& options, const std::string& value) { options.frames = ParseInt(value); }},
    {"seed", "N", "the same seed and input give the same game",
     [](AppOptions& options, const std::string& value) {
         options.seed = static_cast<std::uint64_t>(ParseInt(value));
     }},
    {"screenshot", "FILE", "writes the last frame as a PNG",
     [](AppOptions& options, const std::string& value) { options.screenshot = value; }},
    {"sound", "FILE", "writes all that sounds as a WAV",
     [](AppOptions& options, const std::string& value) { options.sound = value; }},
    {"data", "DIR", "saves there; without a window nothing is kept otherwise",
     [](AppOptions& options, const std::string& value) { options.data = value; }},
    {"input", "FILE", "plays these commands: tap 480 320, key Left, wait 30 ...",
     [](AppOptions& options, const std::string& value) { options.input = value; }},
    {"check", "", "checks all assets and ends",
     [](AppOptions& options, const std::string&) { options.check = true; }},
};

struct GameOption : Option {
    std::function<void(const std::string&)> use;
};
std::vector<GameOption>& AddedOptions() {
    static std::vector<GameOption> added;
    return added;
}

using CheckCall = std::function<std::string(List<std::string>&)>;
std::vector<CheckCall>& Checks() {
    static std::vector<CheckCall> checks;
    return checks;
}

const Option* FindOption(const std::string& name) {
    for (const Option& option : ownOptions) {
        if (option.name == name) return &option;
    }
    for (const Option& option : AddedOptions()) {
        if (option.name == name) return &option;
    }
    return nullptr;
}

void PrintHelp() {
    auto print = [](const Option& option) {
        std::string left = "--" + option.name + " " + option.placeholder;
        std::printf("  %-20s %s\n", left.c_str(), option.help.c_str());
    };
    std::puts("Coverfell, a board game. Options:");
    for (const Option& option : ownOptions) print(option);
    for (const Option& option : AddedOptions()) print(option);
}

} // namespace

bool App::AddOption(const std::string& name, const std::string& placeholder, const std::string& help,
                    std::function<void(const std::string&)> use) {
    auto keep = [name](AppOptions& options, const std::string& value) { options.game[name] = value; };
    AddedOptions().push_back({{name, placeholder, help, keep}, std::move(use)});
    return true;
}

bool App::AddCheck(CheckCall check) {
    Checks().push_back(std::move(check));
    return true;
}

bool GameOptions::Use(const std::map<std::string, std::string>& given) {
    for (const GameOption& option : AddedOptions()) {
        auto found = given.find(option.name);
        if (found == given.end()) continue;
        if (!World::Guard([&] { return "--" + option.name; }, [&] { option.use(found->second); }))
            return false;
    }
    return true;
}

CommandLine::Outcome CommandLine::Read(int argumentCount, char** arguments, AppOptions& options) {
    auto wrong = [](const std::string& text) {
        std::fprintf(stderr, "%s. --help lists the options.\n", text.c_str());
        return Outcome::Wrong;
    };
    for (int i = 1; i < argumentCount; ++i) {
        std::string argument = arguments[i];
        if (argument == "--help" || argument == "-h") {
            PrintHelp();
            return Outcome::Done;
        }
        const Option* option = argument.starts_with("--") ? FindOption(argument.substr(2)) : nullptr;
        if (!option) return wrong("There is no option " + argument);
        std::string value;
        if (!option->placeholder.empty()) {
            if (++i == argumentCount) return wrong(argument + " needs " + option->placeholder);
            value = arguments[i];
        }
        try {
            option->read(options, value);
        } catch (const BadNumber&) {
            return wrong(argument + " needs a number, not '" + value + "'");
        }
    }
    return Outcome::Play;
}

int CommandLine::Check() {
    List<std::string> mistakes;
    for (const CheckCall& check : Checks()) {
        std::string looked;
        World::Guard([] { return std::string("asset check"); }, [&] { looked = check(mistakes); });
        if (!looked.empty()) std::printf("%s\n", looked.c_str());
    }
    // One mistake can be found many times, such as by all prefabs that show a picture.
    const std::set<std::string> different(mistakes.begin(), mistakes.end());
    for (const std::string& mistake : different) std::fprintf(stderr, "%s\n", mistake.c_str());
    const int all =
        static_cast<int>(different.size()) + Log::FailureCount(); // the log has already printed its own
    std::printf(all > 1 ? "%d mistakes\n" : all ? "1 mistake\n" : "No mistakes\n", all);
    return all ? 1 : 0;
}

int App::Run(int argumentCount, char** arguments) {
    AppOptions options;
    CommandLine::Outcome outcome = CommandLine::Read(argumentCount, arguments, options);
    if (outcome != CommandLine::Outcome::Play) return outcome == CommandLine::Outcome::Done ? 0 : 2;
    if (options.check) return CommandLine::Check();
    // A run without a window needs an end.
    if (options.headless && options.input.empty() && options.frames < 0) options.frames = 60;
    ExternalShutdown::WatchSignals();
    bool started = Start(options);
    while (started && RunFrame()) continue;
    Stop();
    return !started || Log::FailureCount() ? 1 : 0;
}

// Missing pictures are not a mistake, because the game shows a card for each.
static const bool checksPictures = App::AddCheck([](List<std::string>& mistakes) {
    Pictures::Load(Resources::Folder());
    int missing = 0;
    for (const std::string& fault : Pictures::Check()) {
        if (fault.ends_with("not drawn yet"))
            ++missing;
        else
            mistakes.Add(fault);
    }
    return missing ? std::to_string(missing) + " pictures are not drawn yet"
                   : std::string("All pictures are drawn");
});

static const bool checksProject = App::AddCheck([](List<std::string>& mistakes) {
    DataNode project = DataNode::ReadFile(Resources::Folder() + "/project.yaml");
    InputEvents::ReadBindings(project);
    const DataNode& first = project.Get("first scene");
    if (!SceneExists(first.AsText()))
        mistakes.Add(first.Where() + ": there is no scene '" + first.text + "'");
    return std::string();
});

static const bool checksObjects = App::AddCheck([](List<std::string>& mistakes) {
    int prefabs = Prefabs::CheckAll(mistakes);
    int scenes = SceneFiles::CheckAll(mistakes);
    return std::to_string(prefabs) + " prefabs, " + std::to_string(scenes) + " scenes";
});
