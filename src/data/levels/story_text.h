// What is told before a level of the journey: pages with a picture on each side, in front of one of its maps.
#pragma once

#include "engine/base/containers.h"

#include <string>
#include <string_view>

struct Game;

struct StoryPage {
    std::string left, right; // pictures of who speaks and who listens, see StoryPicture
    std::string text;
};

struct StoryText {
    int map = 0;     // 1 to 4; 0: none
    float along = 0; // which part of it, 0 .. 1
    List<StoryPage> pages;
};

// Throws BadLevelText.
StoryText ReadStory(std::string_view text);

std::string StoryTextOf(const StoryText& story); // nothing when it has no pages

// What nobody can write in a story, as it is parted by these.
inline constexpr std::string_view NotInStories = "\\>[]";

// What is told without pictures, at the beginning and at the end.
struct TextPair {
    std::string first, second;
    std::string Together() const; // with a line between them
};
TextPair ReadPair(std::string_view text);
std::string PairTextOf(const TextPair& pair);

struct StoryPack {
    std::string title;
    StoryText story;
    TextPair end; // after the last story
};

// A campaign text without boards.
StoryPack ReadStoryPack(std::string_view text);

// Of the pictures looks/...: "hero" and "herob" are the player's own, facing right and left.
std::string StoryPicture(const Game& game, const std::string& figure);
