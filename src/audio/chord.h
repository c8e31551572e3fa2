// Notes and chords by their names: "f#4", "Am7", "G/B".
#pragma once

#include <string>
#include <vector>

struct Chord {
    int root = 0, bass = 0;     // half tones above c
    std::vector<int> intervals; // above the root: third, fifth ...

    // False: not a chord.
    static bool Read(const std::string& name, Chord& chord);
    // Half tones from the root to its 3rd, 5th, 8th ... note, counted from 1.
    int Degree(int number) const;
};

// "c4" is 60. False: not a note.
bool ReadNote(const std::string& name, int& key);
// The first key from `from` upwards that is the same note as this one, in whatever octave.
int FirstFrom(int from, int note);
