// Pieces of music that follow one another, in their order or shuffled. Which one comes next, and nothing
// else.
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
    // Each gives the place of a track and remembers it as heard; -1 when there is none.
    int Next(RandomSource& random);
    int Previous();
    int NextInOrder() const; // what Next gives when nothing is shuffled
    void StartOver() { history.clear(); }

private:
    int NextShuffled(RandomSource& random) const;
    inline static List<int> history;             // as they were heard, also in the scenes before
    inline static List<std::string> heardTracks; // that the history is about
};
