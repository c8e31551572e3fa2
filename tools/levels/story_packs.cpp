#include "story_packs.h"

#include "data/levels/separators.h"
#include "data/state/courses.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "level_drawing.h"

#include <algorithm>

namespace {

using namespace Separators;

// The story after the last level, which ends the journey.
constexpr int ending = JourneyLevels + 1;

std::vector<std::string> Parts(const std::string& line) {
    std::vector<std::string> parts = Split(line, '|');
    for (std::string& part : parts) {
        const std::size_t first = part.find_first_not_of(' ');
        part = first == std::string::npos ? "" : part.substr(first, part.find_last_not_of(' ') + 1 - first);
        if (part.find_first_of(std::string{CampaignField, StoryValue, Pair, PagePart}) != std::string::npos)
            throw BadDrawing("a story can't hold the sign that it is parted by: " + part);
    }
    return parts;
}

std::string Told(const std::string& line, std::size_t count, char between, const std::string& end) {
    const std::vector<std::string> parts = Parts(line);
    if (parts.size() != count)
        throw BadDrawing("not in " + ToText(static_cast<int>(count)) + " parts: " + line);
    std::string text = parts[0];
    for (std::size_t i = 1; i < count; ++i) text += between + parts[i];
    return text + end;
}

// The background of a story is the map of its world. The first number is how far the hero has come on it.
std::string Backdrop(int level) {
    const int world = JourneyWorld(level), first = FirstLevels[world - 1];
    const int next = world < 4 ? FirstLevels[world] : ending;
    const float part = static_cast<float>(level - first) / static_cast<float>(next - first);
    return ToText(world) + StoryValue + ToText(std::min(part, 1.0f)) + StoryValue;
}

struct Story {
    int level = 0;
    std::string title, pages, outro;

    std::string Pack() const {
        const std::string noBoard = "-", story = Backdrop(level) + pages;
        std::string text = title;
        for (const std::string& part : {std::string("2"), std::string(1, Pair), outro, noBoard,
                                        level == ending ? "" : story, noBoard}) {
            text += CampaignField + part;
        }
        return level == ending ? text + CampaignField + story : text;
    }
};

} // namespace

std::string PageText(const std::string& line) {
    return Told(line, 3, PagePart, std::string(1, Pair));
}

std::string PairText(const std::string& line) {
    return Told(line, 2, Pair, "");
}

std::map<int, std::string> StoryPacks(const std::string& tale) {
    std::map<int, std::string> packs;
    Story story;
    const auto finish = [&] {
        if (story.level > 0) packs[story.level] = story.Pack();
    };
    for (const std::string& line : Split(tale, '\n')) {
        if (line.empty() || line[0] == '#') continue;
        const std::size_t colon = line.find(": ");
        int level = 0;
        if (colon != std::string::npos && TryParseInt(line.substr(0, colon), level)) {
            finish();
            story = {level, Parts(line.substr(colon + 2))[0], "", ""};
            continue;
        }
        if (line.starts_with("outro: "))
            story.outro = PairText(line.substr(7));
        else
            story.pages += PageText(line);
    }
    finish();
    return packs;
}

void WriteStoryPacks(const std::string& talePath, const std::string& folder) {
    const std::map<int, std::string> packs = StoryPacks(Files::Read(talePath));
    Files::Delete(folder); // also the packs of stories that are gone
    for (const auto& [level, pack] : packs) Files::Replace(folder + ToText(level) + ".txt", pack);
}
