#include "campaigns.h"

#include "data/levels/campaign_text.h"
#include "data/levels/separators.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "level_filler.h"
#include "story_packs.h"

#include <algorithm>

namespace {

struct Board {
    LevelDrawing drawing;
    std::string pages;

    // Replaces the line with the same name, or adds it.
    void Change(const std::string& line) {
        const std::string name = line.substr(0, line.find(':') + 1);
        const auto old = std::ranges::find_if(
            drawing.about, [&](const std::string& about) { return about.starts_with(name); });
        if (old == drawing.about.end())
            drawing.about.push_back(line);
        else
            *old = line;
    }

    // The background of a story is the map of the board's world. `along` is how far the hero has come on it.
    std::string Story(float along) const {
        using namespace Separators;
        if (pages.empty()) return "";
        return drawing.Line("world").substr(0, 1) + StoryValue + ToText(along) + StoryValue + pages;
    }
};

} // namespace

std::string CampaignOf(const std::string& tale, const std::string& drawings) {
    CampaignTextRecord campaign;
    std::vector<Board> boards;
    for (const std::string& line : Split(tale, '\n')) {
        if (line.empty() || line[0] == '#') continue;
        const auto rest = [&](std::string_view name) { return line.substr(name.size()); };
        if (line.starts_with("  "))
            boards.back().Change(rest("  "));
        else if (line.starts_with("title: "))
            campaign.title = rest("title: ");
        else if (line.starts_with("intro: "))
            campaign.intro = PairText(rest("intro: "));
        else if (line.starts_with("outro: "))
            campaign.outro = PairText(rest("outro: "));
        else if (line.starts_with("board: "))
            boards.push_back({LevelDrawing::Read(Files::Read(drawings + rest("board: ") + ".txt")), ""});
        else
            boards.back().pages += PageText(line);
    }
    for (const Board& board : boards) {
        const float along =
            static_cast<float>(campaign.levels.Count() + 1) / static_cast<float>(boards.size());
        campaign.levels.Add(Filled(board.drawing).LevelText());
        campaign.stories.Add(board.Story(along));
    }
    return CampaignTextOf(campaign);
}
