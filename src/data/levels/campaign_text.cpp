#include "data/levels/campaign_text.h"

#include "data/levels/separators.h"
#include "data/state/board_to_open.h"
#include "engine/base/text.h"

#include <algorithm>

namespace {

// firstLevel is the index of a field of the text, outroPlace an index in campaignStories.
constexpr int mostLevels = 10, firstLevel = 4, outroPlace = 10;
// Limits in bytes, well above what the editor allows. A passage is text that is on the screen at one time.
constexpr std::size_t longestTitle = 100, longestPassage = 4000, longestStory = 1'000'000;

void CheckLength(const std::string& story) {
    const std::vector<std::string> passages = Split(story, Separators::Pair);
    if (story.size() > longestStory || std::any_of(passages.begin(), passages.end(), [](const auto& passage) {
            return passage.size() > longestPassage;
        }))
        throw BadLevelText("one of its stories is too long");
}

} // namespace

List<CampaignPlace> PlacesOf(int boards) {
    using enum CampaignPlace::Kind;
    List<CampaignPlace> places = {{Beginning}};
    for (int board = 1; board <= boards; ++board) {
        places.Add({Board, board});
        if (board < mostLevels) places.Add({Story, board}); // the end follows the tenth board directly
    }
    places.Add({End});
    return places;
}

// The fields: title, number of boards, intro, outro, then each board and its story, then the note. The last
// story and the note may be missing.
CampaignTextRecord ReadCampaignText(std::string_view text, int fewestBoards) {
    const std::vector<std::string> parts = Split(text, Separators::CampaignField);
    int count = 0;
    if (parts.size() < firstLevel || !TryParseInt(parts[1], count) || count < fewestBoards ||
        count > mostLevels)
        throw BadLevelText("it is not a campaign");
    if (static_cast<int>(parts.size()) < firstLevel + 2 * count - 1)
        throw BadLevelText("the campaign has fewer boards than it says");
    CampaignTextRecord campaign = {parts[0], parts[2], parts[3], {}, {}};
    if (campaign.title.size() > longestTitle) throw BadLevelText("its title is too long");
    CheckLength(campaign.intro);
    CheckLength(campaign.outro);
    for (int level = 0; level < count; ++level) {
        const auto place = static_cast<std::size_t>(firstLevel + 2 * level);
        ReadForeignLevel(parts[place]);
        campaign.levels.Add(parts[place]);
        campaign.stories.Add(place + 1 < parts.size() ? parts[place + 1] : "");
        CheckLength(campaign.stories.back());
    }
    const auto end = static_cast<std::size_t>(firstLevel + 2 * count);
    if (end < parts.size()) campaign.note = parts[end];
    CheckLength(campaign.note);
    return campaign;
}

std::string CampaignTextOf(const CampaignTextRecord& campaign) {
    std::string text = campaign.title;
    for (const std::string& part : {ToText(campaign.levels.Count()), campaign.intro, campaign.outro})
        text += Separators::CampaignField + part;
    for (int level = 0; level < campaign.levels.Count(); ++level) {
        text += Separators::CampaignField + campaign.levels[level];
        text += Separators::CampaignField + campaign.stories[level];
    }
    if (!campaign.note.empty()) text += Separators::CampaignField + campaign.note;
    return text;
}

void BeginCampaign(Game& game, const CampaignTextRecord& campaign) {
    game.campaign.title = campaign.title;
    game.campaign.place = 0;
    game.boardWon = false;
    game.campaign.levelCount = campaign.levels.Count();
    ToOpen.campaignLevels = OptionalTexts(mostLevels, "");
    ToOpen.campaignStories = OptionalTexts(mostLevels + 1, "");
    ToOpen.campaignStories[0] = campaign.intro;
    for (int level = 0; level < campaign.levels.Count(); ++level) {
        ToOpen.campaignLevels[level] = campaign.levels[level];
        ToOpen.campaignStories[level + 1] = campaign.stories[level];
    }
    ToOpen.campaignStories[outroPlace] = campaign.outro; // safe: the tenth board has no story after it
    game.campaign.number = -1;
}
