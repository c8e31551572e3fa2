#include "rules/run/hero_names.h"

#include "data/levels/text_rules.h"
#include "engine/base/containers.h"
#include "engine/base/text.h"

#include <cctype>

namespace {

using Sounds = List<const char*>;

// Sounds that are in a list several times are more likely.
const Sounds vowels = {"a", "a", "a", "a", "e", "e",  "e",  "i",  "i",  "i", "o",
                       "o", "o", "u", "u", "y", "ae", "ai", "ea", "ia", "io"};
const Sounds consonants = {"b", "br", "d", "dr", "h", "j", "k", "l", "l", "l",  "m",  "m", "n", "n",
                           "n", "p",  "r", "r",  "r", "s", "s", "t", "t", "th", "tr", "v", "w", "z"};

const char* OneOf(const Sounds& sounds, RandomSource& random) {
    return sounds[random.Below(sounds.Count())];
}

// Vowels and consonants in turn, with a vowel at the end.
std::string Word(RandomSource& random) {
    const int sounds = random.Range(2, 5);
    bool open = random.Below(2) == 1;
    std::string word;
    for (int i = 0; i < sounds; ++i, open = !open) word += OneOf(open ? vowels : consonants, random);
    if (open) word += OneOf(vowels, random);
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
