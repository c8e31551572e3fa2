// Decides which piece of music comes next, in order or shuffled.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/random.h"

#include <string>

class MusicPlaylist {
public:
    List<std::string> tracks;
    bool loop = false, shuffle = false;

    // Replaces the tracks by these, which repeat. True: the same ones were heard last, and the next one
    // follows.
    bool Take(const List<std::string>& newTracks);
    // These return the index of a track and remember it as heard. -1: none.
    int Next(RandomSource& random);
    int Previous();
    int NextInOrder() const; // for a playlist that is not shuffled
    void StartOver() { history.clear(); }

private:
    int NextShuffled(RandomSource& random) const;
    inline static List<int> history;             // indices of the tracks heard, also in earlier scenes
    inline static List<std::string> heardTracks; // the playlist to which `history` belongs
};
