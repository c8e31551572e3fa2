// Music from a score in readable text: assets/sounds/music/*.yaml, explained in assets/sounds/README.md.
#pragma once

#include "audio/waves.h"

#include <map>

struct Instrument {
    List<Layer> layers;
    bool held = false; // blown or bowed instruments: sound for as long as the note; others fade by themselves
};

struct ScorePart {
    std::string name, instrument;
    std::string from = "c4"; // the lowest root of a chord; degrees count up from there
    float volume = 1, pan = 0, room = 0.2f;
};

struct Score {
    float tempo = 90; // beats in a minute
    int beats = 4;    // in a bar
    float volume = 1;
    bool loop = true;
    float roomSeconds = 2, damping = 0.4f;
    List<ScorePart> parts;
    DataNode sections;
    List<std::string> form; // the sections in their order
};

struct ScoreNote {
    int part = 0;
    float beat = 0, beats = 0; // from the beginning of the piece, and how long
    float key = 0;             // 60 is middle c, 61 a half tone more
    float volume = 1;
};

namespace Music {

std::vector<ScoreNote> NotesOf(const Score& score);
// Throws AssetError if a word is not a note, an instrument does not exist, and so on.
void Check(const Score& score, const std::map<std::string, Instrument>& instruments);
float BeatsOf(const Score& score);
// The sound is some seconds longer than the last bar, so that the last notes can fade. In a looping piece its
// beginning is repeated there.
StereoSound Perform(const Score& score, const std::map<std::string, Instrument>& instruments);
constexpr float OverlapSeconds = 4;

} // namespace Music
