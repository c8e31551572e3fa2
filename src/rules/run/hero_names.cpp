#include "rules/run/hero_names.h"

#include "data/levels/text_rules.h"
#include "engine/base/containers.h"
#include "engine/base/text.h"

#include <cctype>

namespace {

using Sounds = List<const char*>;

struct Share {
    int times;
    Sounds sounds;
};

// A sound that is in the list several times is more likely.
Sounds ListOf(const List<Share>& shares) {
    Sounds all;
    for (const Share& share : shares) {
        for (int time = 0; time < share.times; ++time)
            all.insert(all.end(), share.sounds.begin(), share.sounds.end());
    }
    return all;
}

const Sounds vowels = ListOf({
    {12, {"a", "e", "i", "o", "u"}},
    {1, {"ae", "ai", "ao", "au", "ea", "ee", "ei", "eo", "eu", "ia", "ie",
         "io", "oa", "oe", "oi", "oo", "ou", "ua", "ue", "ui", "y"}},
});
const Sounds consonants = ListOf({
    {3, {"b", "c", "d", "f", "g", "h", "j", "k", "l", "m", "n", "p", "r", "s", "t", "v", "w"}},
    {2, {"br", "sh", "st", "th", "tr"}},
    {1, {"q",  "x",  "y",  "z",  "bl", "ch", "cl", "cr", "dr", "fl", "fr", "gl", "gr", "kh", "kl",
         "kn", "kr", "ph", "pl", "pr", "rh", "sk", "sl", "sm", "sn", "sp", "sw", "tw", "vr", "wr"}},
});

const char* OneOf(const Sounds& sounds, RandomSource& random) {
    return sounds[random.Below(sounds.Count())];
}

// A word neither begins nor ends with the vowel y.
std::string Vowel(RandomSource& random, bool atEdge) {
    const std::string vowel = OneOf(vowels, random);
    return atEdge && vowel == "y" ? "i" : vowel;
}

// Vowels and consonants in turn, with a vowel at the end.
std::string Word(RandomSource& random) {
    const int sounds = random.Range(2, 5);
    bool open = random.Below(2) == 1;
    std::string word;
    for (int i = 0; i < sounds; ++i, open = !open)
        word += open ? Vowel(random, i == 0 || i == sounds - 1) : OneOf(consonants, random);
    if (open) word += Vowel(random, true);
    word[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(word[0])));
    return word;
}

} // namespace

const char* FaultOfHeroName(const std::string& name) {
    if (TextRules::NameFailsPattern(name)) return "A name can't contain | ~ ^ ` { } \\";
    constexpr std::size_t longest = 11;
    if (LettersOf(name).size() > longest) return "That is too long: 11 letters at most";
    return TextRules::IsBlank(name) ? "Every hero needs a name" : nullptr;
}

std::string MadeUpHeroName(RandomSource& random) {
    std::string name;
    do name = Word(random) + " " + Word(random);
    while (FaultOfHeroName(name));
    return name;
}
