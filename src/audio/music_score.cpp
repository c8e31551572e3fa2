/*
 * Turns a written score into notes and the notes into a stereo sound. NotesOf lets one Writer per
 * part walk through the sections in the order of `form`, matching the words of a line to the
 * chords of its section and appending to one shared list. Perform makes each different note once,
 * mixes it in wherever it occurs, and sends a share of it through an echo. Check runs the first
 * half of this path as a trial, to find wrong words without making sound.
 */
#include "audio/music_score.h"

#include "audio/chord.h"
#include "audio/materials.h"
#include "engine/base/text.h"

#include <cmath>
#include <set>

RECORD(ScorePart)
    .field("name", &ScorePart::name)
    .field("instrument", &ScorePart::instrument)
    .field("from", &ScorePart::from)
    .field("volume", &ScorePart::volume)
    .field("pan", &ScorePart::pan)
    .field("room", &ScorePart::room);

RECORD(Score)
    .field("tempo", &Score::tempo)
    .field("beats", &Score::beats)
    .field("volume", &Score::volume)
    .field("loop", &Score::loop)
    .field("roomSeconds", &Score::roomSeconds)
    .field("damping", &Score::damping)
    .field("parts", &Score::parts)
    .field("sections", &Score::sections)
    .field("form", &Score::form);

namespace {

using Bars = std::vector<std::vector<std::string>>;

// Splits a line into bars and words: "c g | f" gives {c, g} and {f}. A bar without words fails, so
// Write can divide by the number of words.
Bars ReadBars(const DataNode& line) {
    Bars bars;
    for (const std::string& bar : Split(line.AsText(), '|')) {
        bars.emplace_back();
        std::string word;
        for (char letter : bar + " ") {
            if (std::isspace(static_cast<unsigned char>(letter))) {
                if (!word.empty()) bars.back().push_back(word);
                word.clear();
            } else {
                word += letter;
            }
        }
        if (bars.back().empty()) line.Fail("there is an empty bar");
    }
    return bars;
}

// Writes one line of a section: what a part plays over the chords.
class Writer {
public:
    Writer(const Score& score, int part, std::vector<ScoreNote>& notes)
        : score(score), part(part), notes(notes) {
        // An unreadable `from` is no error here: the part then starts at middle c.
        if (!ReadNote(score.parts[part].from, from)) from = 60;
    }

    void Write(const DataNode& line, const Bars& chords, float firstBeat) {
        Bars bars = ReadBars(line);
        auto barBeats = static_cast<float>(score.beats);
        for (std::size_t bar = 0; bar < chords.size(); ++bar) {
            // A line shorter than the chords repeats: two bars under eight bars of chords are
            // played four times. Bars beyond the chords are ignored.
            const auto& words = bars[bar % bars.size()];
            for (std::size_t i = 0; i < words.size(); ++i) {
                // Words divide a bar evenly, and so do chords, independently of each other. In a
                // bar of 4 beats with 4 words and 2 chords, the third word has a share of 0.5, so
                // it starts 2 beats into the bar, lasts 1 beat and uses the second chord.
                float share = static_cast<float>(i) / static_cast<float>(words.size());
                const auto& names = chords[bar];
                const std::string& name =
                    names[static_cast<std::size_t>(share * static_cast<float>(names.size()))];
                if (!Chord::Read(name, chord)) line.Fail("'" + name + "' is not a chord");
                beat = firstBeat + (static_cast<float>(bar) + share) * barBeats;
                beats = barBeats / static_cast<float>(words.size());
                if (!WriteWord(words[i])) line.Fail("'" + words[i] + "' is not a note");
            }
        }
    }

private:
    // A note "f#4", a degree "5" of the chord, "0" its bass, "+" the whole chord; "-" holds the last note,
    // "." is a pause. After it, ' and , change the octave, ! and ? make it louder and softer.
    bool WriteWord(std::string word) {
        if (word == ".") {
            sounding = 0;
            return true;
        }
        if (word == "-") {
            // The notes of the last word are the last `sounding` entries of the list. This also
            // works across bars and sections, as one Writer serves a part from beginning to end.
            // After a pause `sounding` is 0 and nothing gets longer.
            for (std::size_t i = notes.size() - sounding; i < notes.size(); ++i) notes[i].beats += beats;
            return true;
        }
        float volume = 1;
        int octaves = 0;
        // Marks are taken off from the end, and one character is left in any case. "5'!" becomes
        // degree 5, an octave higher, at volume 1.3.
        while (word.size() > 1 && std::string("',!?").find(word.back()) != std::string::npos) {
            if (word.back() == '\'') ++octaves;
            if (word.back() == ',') --octaves;
            if (word.back() == '!') volume *= 1.3f;
            if (word.back() == '?') volume *= 0.65f;
            word.pop_back();
        }
        std::vector<int> keys;
        int key = 0, degree = 0;
        if (word == "+") {
            // The notes of a chord are close together. From the fourth on they are an octave higher, where
            // they sound clearer.
            keys.push_back(FirstFrom(from, chord.root));
            for (std::size_t i = 0; i < chord.intervals.size(); ++i) {
                keys.push_back(FirstFrom(i < 2 ? from : from + 12, chord.root + chord.intervals[i]));
            }
        } else if (word == "0") {
            keys.push_back(FirstFrom(from, chord.bass));
        } else if (TryParseInt(word, degree)) {
            if (degree < 1) return false;
            keys.push_back(FirstFrom(from, chord.root) + chord.Degree(degree));
        } else if (ReadNote(word, key)) {
            keys.push_back(key);
        } else {
            return false;
        }
        for (int one : keys)
            notes.push_back({part, beat, beats, static_cast<float>(one + 12 * octaves), volume});
        // All keys count, so that "-" holds a whole chord.
        sounding = keys.size();
        return true;
    }

    const Score& score;
    const int part;
    std::vector<ScoreNote>& notes;
    int from = 60;
    Chord chord;
    float beat = 0, beats = 0;
    std::size_t sounding = 0;
};

} // namespace

// The list is ordered by part first and by time within a part, not by time alone.
std::vector<ScoreNote> Music::NotesOf(const Score& score) {
    std::vector<ScoreNote> notes;
    for (int part = 0; part < score.parts.Count(); ++part) {
        Writer writer(score, part, notes);
        float beat = 0;
        for (const std::string& name : score.form) {
            const DataNode& section = score.sections.Get(name);
            Bars chords = ReadBars(section.Get("chords"));
            if (const DataNode* line = section.Find(score.parts[part].name))
                writer.Write(*line, chords, beat);
            // The time moves on even if the section has no line for this part, which is then
            // silent: 4 bars of 4 beats add 16.
            beat += static_cast<float>(chords.size()) * static_cast<float>(score.beats);
        }
    }
    return notes;
}

// Besides unknown instruments this finds lines named after no part, which NotesOf would silently
// pass over.
void Music::Check(const Score& score, const std::map<std::string, Instrument>& instruments) {
    std::set<std::string> lines = {"chords"};
    for (const ScorePart& part : score.parts) {
        lines.insert(part.name);
        if (!instruments.contains(part.instrument)) {
            score.sections.Fail("there is no instrument '" + part.instrument + "'");
        }
    }
    for (const auto& [name, section] : score.sections.entries) {
        for (const auto& [part, line] : section.entries) {
            if (!lines.contains(part)) line.Fail("there is no part '" + part + "'");
        }
    }
    // The notes are thrown away; the call is made for the errors it raises on bad words and
    // chords.
    NotesOf(score);
}

float Music::BeatsOf(const Score& score) {
    std::size_t bars = 0;
    for (const std::string& name : score.form)
        bars += ReadBars(score.sections.Get(name).Get("chords")).size();
    return static_cast<float>(bars) * static_cast<float>(score.beats);
}

static StereoSound SoundOf(const Instrument& instrument, float key, float held) {
    constexpr float ConcertPitch = 440, ConcertKey = 69;
    const float pitch = ConcertPitch * std::exp2((key - ConcertKey) / 12);
    // The seed depends on the key alone, so that a key gets the same random details each time.
    RandomSource random(static_cast<std::uint64_t>(key) + 1);
    StereoSound sound(static_cast<std::size_t>((Waves::LengthOf(instrument.layers) + held) * Waves::Rate));
    for (const Layer& layer : instrument.layers) Waves::Add(sound, layer, random, pitch, held);
    return sound;
}

StereoSound Music::Perform(const Score& score, const std::map<std::string, Instrument>& instruments) {
    double beatSeconds = 60 / static_cast<double>(score.tempo);
    auto length = static_cast<std::size_t>(std::lround(BeatsOf(score) * beatSeconds * Waves::Rate));
    auto overlap = static_cast<std::size_t>(OverlapSeconds * Waves::Rate);
    StereoSound dry(length + overlap), room(length + overlap);

    // Notes that occur often are made only once.
    struct Played {
        int part;
        float key, held;
        auto operator<=>(const Played&) const = default;
    };
    std::map<Played, StereoSound> played;
    RandomSource hands(7); // for small differences, as if played by hand
    for (const ScoreNote& note : NotesOf(score)) {
        const ScorePart& part = score.parts[note.part];
        const Instrument& instrument = instruments.at(part.instrument);
        // The length is part of the key in `played`, because a held instrument needs another sound
        // for another length. For the others it is 0, so their short and long notes share one
        // sound.
        float held = instrument.held ? static_cast<float>(note.beats * beatSeconds) : 0;
        auto [known, isNew] = played.try_emplace({note.part, note.key, held});
        if (isNew) known->second = SoundOf(instrument, note.key, held);
        float volume = part.volume * note.volume * hands.Range(0.88f, 1.0f);
        // Pan weakens just the side it moves away from: at 0.5 the left has half the volume and
        // the right keeps all of it.
        float left = volume * std::min(1.0f, 1 - part.pan), right = volume * std::min(1.0f, 1 + part.pan);
        auto from =
            static_cast<std::size_t>((note.beat * beatSeconds + hands.Range(0.0f, 0.012f)) * Waves::Rate);
        // A looping piece puts notes from its beginning into the overlap too. If it lasts 60
        // seconds, a note at second 1 is added again at 61, but one at 5 is not, as the sound ends
        // at 64.
        for (; from < length + overlap; from += length) {
            dry.Add(known->second, from, left, right);
            room.Add(known->second, from, left * part.room, right * part.room);
            if (!score.loop) break;
        }
    }
    played.clear(); // frees memory before the echo is made
    StereoSound echo = Waves::Reverb(room, score.roomSeconds, score.damping);
    dry.Add(echo, 0, 1, 1);
    return dry;
}
