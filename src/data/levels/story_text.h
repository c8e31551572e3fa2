// The story before a level of the journey: pages with a picture on each side, in front of a map.
#pragma once

#include "engine/base/containers.h"

#include <string>
#include <string_view>

struct Game;

struct StoryPage {
    std::string left, right; // pictures of the speaker and the listener, see StoryPicture
    std::string text;
};

struct StoryText {
    int map = 0;     // 1 to 4; 0: none
    float along = 0; // which part of the map is shown, 0 to 1
    List<StoryPage> pages;
    bool IsEmpty() const; // also true if the only page has no words
};

// Throws BadLevelText.
StoryText ReadStory(std::string_view text);

std::string StoryTextOf(const StoryText& story); // an empty text for an empty story

// Characters that separate the parts of a story, so its texts can't contain them.
inline constexpr std::string_view NotInStories = "\\>[]";

// A text in two parts that is shown without pictures, at the beginning and at the end.
struct TextPair {
    std::string first, second;
    std::string Together() const; // joined with an empty line
};
TextPair ReadPair(std::string_view text);
std::string PairTextOf(const TextPair& pair);

struct StoryPack {
    std::string title;
    StoryText story;
    TextPair end; // after the last story
};

// Reads a campaign text that has stories but no boards.
StoryPack ReadStoryPack(std::string_view text);

// A picture in looks/. "hero" and "herob" stand for the player's own hero, facing right and left.
std::string StoryPicture(const Game& game, const std::string& figure);
