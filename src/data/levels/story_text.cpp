#include "data/levels/story_text.h"

#include "data/levels/level_text.h"
#include "data/levels/separators.h"
#include "data/levels/text_rules.h"
#include "data/state/game.h"
#include "engine/base/text.h"

StoryText ReadStory(std::string_view text) {
    const std::vector<std::string> parts = Split(text, Separators::StoryValue);
    StoryText story;
    if (parts.size() != 3 || !TryParseInt(parts[0], story.map) || story.map < 0 || story.map > 4)
        throw BadLevelText("it is not a story");
    story.along = ParseFloat(parts[1]);
    std::vector<std::string> pages = Split(parts[2], Separators::Pair);
    pages.pop_back(); // each page ends with the separator
    for (const std::string& page : pages) {
        const std::vector<std::string> told = Split(page, Separators::PagePart);
        if (told.size() != 3) throw BadLevelText("a page of the story is not whole");
        story.pages.Add({told[0], told[1], told[2]});
    }
    return story;
}

bool StoryText::IsEmpty() const {
    return pages.empty() || (pages.Count() == 1 && TextRules::IsBlank(pages[0].text));
}

std::string StoryTextOf(const StoryText& story) {
    if (story.IsEmpty()) return "";
    std::string text =
        ToText(story.map) + Separators::StoryValue + ToText(story.along) + Separators::StoryValue;
    for (const StoryPage& page : story.pages)
        text += page.left + Separators::PagePart + page.right + Separators::PagePart + page.text +
                Separators::Pair;
    return text;
}

std::string TextPair::Together() const {
    return first + (first.empty() || second.empty() ? "" : "\n\n") + second;
}

TextPair ReadPair(std::string_view text) {
    const std::vector<std::string> parts = Split(text, Separators::Pair);
    return {parts[0], parts.size() > 1 ? parts[1] : ""};
}

std::string PairTextOf(const TextPair& pair) {
    return pair.first + Separators::Pair + pair.second;
}

StoryPack ReadStoryPack(std::string_view text) {
    const std::vector<std::string> parts = Split(text, Separators::CampaignField);
    if (parts.size() < 7) throw BadLevelText("it holds no story");
    StoryPack pack;
    pack.title = parts[0];
    pack.end = ReadPair(parts[3]);
    // The story before a level is in field 5. The one after the last level is in field 7.
    pack.story = ReadStory(parts[5].empty() && parts.size() > 7 ? parts[7] : parts[5]);
    return pack;
}

std::string StoryPicture(const Game& game, const std::string& figure) {
    if (figure != "hero" && figure != "herob") return figure;
    const bool firstLook = game.hero.figure == FigureSuffixA;
    return "hero" + ToText(game.hero.heroClass + 1) + (firstLook ? "1" : "2") + figure.substr(4);
}
