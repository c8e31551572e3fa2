#include "audio/chord.h"

#include <cctype>
#include <map>

namespace {

// Reads a note such as "f#" or "Bb" from the beginning of the text and removes it there. -1: there is none.
int TakeNote(std::string& text) {
    static const std::string letters = "c d ef g a b"; // a place for each half tone
    if (text.empty() || text[0] == ' ') return -1;
    auto found = letters.find(static_cast<char>(std::tolower(text[0])));
    if (found == std::string::npos) return -1;
    int note = static_cast<int>(found);
    std::size_t used = 1;
    if (text.size() > 1 && text[1] == '#')
        ++note, ++used;
    else if (text.size() > 1 && text[1] == 'b')
        --note, ++used;
    text.erase(0, used);
    return (note + 12) % 12;
}

} // namespace

bool ReadNote(const std::string& name, int& key) {
    std::string rest = name;
    int note = TakeNote(rest);
    if (note < 0 || rest.size() != 1 || !std::isdigit(static_cast<unsigned char>(rest[0]))) return false;
    // "cb4" is the b below c4, "b#3" the c above b3.
    int octaveShift = (name[0] == 'c' && note == 11) ? -1 : (name[0] == 'b' && note == 0) ? 1 : 0;
    key = note + 12 * (rest[0] - '0' + 1 + octaveShift);
    return true;
}

int FirstFrom(int from, int note) {
    return from + ((note - from) % 12 + 12) % 12;
}

bool Chord::Read(const std::string& name, Chord& chord) {
    static const std::map<std::string, std::vector<int>> kinds = {{"", {4, 7}},
                                                                  {"m", {3, 7}},
                                                                  {"7", {4, 7, 10}},
                                                                  {"maj7", {4, 7, 11}},
                                                                  {"m7", {3, 7, 10}},
                                                                  {"sus2", {2, 7}},
                                                                  {"sus4", {5, 7}},
                                                                  {"6", {4, 7, 9}},
                                                                  {"m6", {3, 7, 9}},
                                                                  {"add9", {4, 7, 14}},
                                                                  {"madd9", {3, 7, 14}},
                                                                  {"dim", {3, 6}},
                                                                  {"aug", {4, 8}},
                                                                  {"m7b5", {3, 6, 10}},
                                                                  {"5", {7, 12}},
                                                                  {"7sus4", {5, 7, 10}},
                                                                  {"maj9", {4, 7, 11, 14}},
                                                                  {"m9", {3, 7, 10, 14}}};
    std::string rest = name, below;
    if (auto slash = rest.find('/'); slash != std::string::npos) {
        below = rest.substr(slash + 1);
        rest.erase(slash);
    }
    chord.root = chord.bass = TakeNote(rest);
    if (!below.empty()) chord.bass = TakeNote(below);
    auto kind = kinds.find(rest);
    if (chord.root < 0 || chord.bass < 0 || !below.empty() || kind == kinds.end()) return false;
    chord.intervals = kind->second;
    return true;
}

int Chord::Degree(int number) const {
    int halfTones = 0, octave = (number - 1) / 7;
    switch ((number - 1) % 7) {
    case 0: break;
    case 1: halfTones = 2; break;
    case 2: halfTones = intervals[0]; break;
    case 3: halfTones = 5; break;
    case 4: halfTones = intervals[1]; break;
    case 5: halfTones = 9; break;
    default: halfTones = intervals.size() > 2 && intervals[2] < 12 ? intervals[2] : 12;
    }
    return halfTones + 12 * octave;
}
