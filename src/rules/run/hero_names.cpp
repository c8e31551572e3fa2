#include "rules/run/hero_names.h"

#include "data/levels/text_rules.h"
#include "engine/base/containers.h"
#include "engine/base/text.h"

#include <cctype>

namespace {

using Sounds = List<const char*>;

// The vowels of a name; most are single letters.
const Sounds plainVowels = {"a", "e", "i", "o", "u"};
const Sounds rareVowels = {"ae", "ai", "au", "ea", "ei", "eo", "ia", "ie",
                           "io", "oa", "oe", "oi", "ou", "ua", "ui", "y"};
const Sounds beginnings = {"b", "br", "c", "d", "dr", "f",  "g", "gr", "h",  "j", "k", "l",
                           "m", "n",  "p", "r", "s",  "sh", "t", "th", "tr", "v", "w", "z"};
const Sounds middles = {"b",  "d", "g",  "l",  "ld", "ll", "m", "mb", "n",  "nd", "nn",
                        "nt", "r", "rd", "rn", "rr", "s",  "t", "th", "tt", "v",  "z"};

const char* OneOf(const Sounds& sounds, RandomSource& random) {
    return sounds[random.Below(sounds.Count())];
}

std::string Vowel(RandomSource& random) {
    return OneOf(random.Below(4) == 0 ? rareVowels : plainVowels, random);
}

// Vowels and consonants in turn, with a vowel at the end.
std::string Word(RandomSource& random) {
    const int sounds = random.Range(2, 5);
    bool open = random.Below(2) == 1;
    std::string word;
    for (int i = 0; i < sounds; ++i, open = !open)
        word += open ? Vowel(random) : OneOf(i == 0 ? beginnings : middles, random);
    if (open) word += Vowel(random);
    word[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(word[0])));
    return word;
}

} // namespace

const char* FaultOfHeroName(const std::string& name) {
    if (TextRules::NameFailsPattern(name)) return "A name can't contain | ~ ^ ` { } \\";
    if (LettersOf(name).size() > LongestHeroName) return "That is too long: 11 letters at most";
    return TextRules::IsBlank(name) ? "Every hero needs a name" : nullptr;
}

std::string MadeUpHeroName(RandomSource& random) {
    std::string name;
    do name = Word(random) + " " + Word(random);
    while (FaultOfHeroName(name));
    return name;
}
