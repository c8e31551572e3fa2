#include "hud/dice_words.h"

#include "data/tables/board_tables.h"
#include "data/tables/hero_actions.h"

#include <iterator>

namespace {

constexpr FaceWords firstDie[] = {
    {"", ""},
    {"Slip", "blow -80%"},
    {"Poor", "blow -20%"},
    {"Fair", "blow -10%"},
    {"Even", "blow unchanged"},
    {"Good", "blow +10%"},
    {"Strong", "blow +20%"},
    {"Mighty", "blow +50%"},
    {"Double", "blow +100%"},
    {"Dazzle", "blow -40%, theirs -80%"},
    {"Disarm", "blow +20%, theirs -80%"},
};
constexpr FaceWords secondDie[] = {
    {"", ""},
    {"Fierce", "attack +10%"},
    {"Tired", "attack -10%"},
    {"Guarded", "defence +10%"},
    {"Open", "defence -10%"},
    {"Last word", "a beaten foe can't hit back"},
    {"Coins", "+10"},
    {"Insight", "skill points +10"},
    {"Heal", "a quarter of your health"},
    {"Spark", "energy +25%"},
    {"Parry", "their blow hardly lands"},
    {"Rat bane", "blow +20% against rats"},
    {"Rat fear", "blow -20% against rats"},
    {"Beetle bane", "blow +20% against beetles"},
    {"Beetle fear", "blow -20% against beetles"},
    {"Snake bane", "blow +20% against snakes"},
    {"Snake fear", "blow -20% against snakes"},
    {"Leech bane", "blow +20% against leeches"},
    {"Leech fear", "blow -20% against leeches"},
    {"Ghost bane", "blow +20% against ghosts"},
    {"Ghost fear", "blow -20% against ghosts"},
    // Each of the others brings an action to use later.
    {"Calm", "to use: a monster forgets you"},
    {"Ward", "to use: no monster weakens you"},
    {"Antidote", "to use: no monster poisons you"},
    {"Push", "to use: push a monster away"},
    {"Reach", "to use: reach a cell further"},
    {"Shove", "to use: shove a monster, follow it"},
    {"Scent", "to use: see all monsters"},
    {"Regrow", "to use: heal for four turns"},
    {"First strike", "to use: open with a 30% blow"},
    {"Leap", "to use: spring back from a monster"},
    {"Lamp", "to use: see what is hidden"},
    {"Mask", "to use: change a monster's kind"},
    {"Ghost strike", "to use: hit a ghost for 50%"},
    {"Peace", "to use: calm all around you"},
    {"Torch", "to use: light up covered ground"},
    {"Great strike", "to use: open with a 40% blow"},
    {"Jump", "to use: jump to a free cell"},
    {"Keen eye", "to use: see covered cells"},
    {"Cloak", "to use: vanish until you fight"},
    {"Swap", "to use: strike and swap places"},
};
static_assert(std::size(secondDie) == SecondDie::Brings + Actions::Count + 1);

} // namespace

const FaceWords& WordsOfFirstDie(int face) {
    return firstDie[face];
}

const FaceWords& WordsOfSecondDie(int face) {
    return secondDie[face];
}
