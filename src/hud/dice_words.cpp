#include "hud/dice_words.h"

#include "data/tables/board_tables.h"

#include <iterator>

namespace {

constexpr FaceWords firstDie[] = {
    {"", ""},
    {"Slip", "blow 80% less"},
    {"Poor", "blow 20% less"},
    {"Fair", "blow 10% less"},
    {"Even", "blow as it is"},
    {"Good", "blow 10% more"},
    {"Strong", "blow 20% more"},
    {"Mighty", "blow 50% more"},
    {"Double", "blow twice as hard"},
    {"Dazzle", "blow 40% less, the answer 80% less"},
    {"Disarm", "blow 20% more, the answer 80% less"},
};
constexpr FaceWords secondDie[] = {
    {"", ""},
    {"Fierce", "attack 10% more"},
    {"Tired", "attack 10% less"},
    {"Guarded", "defence 10% more"},
    {"Open", "defence 10% less"},
    {"Last word", "if it falls, it can't strike back"},
    {"Coins", "10 found"},
    {"Insight", "10 skill points"},
    {"Heal", "a quarter of all health back"},
    {"Spark", "a quarter more energy"},
    {"Parry", "the answer hardly lands"},
    {"Rat bane", "blow 20% more against rats"},
    {"Rat fear", "blow 20% less against rats"},
    {"Beetle bane", "blow 20% more against beetles"},
    {"Beetle fear", "blow 20% less against beetles"},
    {"Snake bane", "blow 20% more against snakes"},
    {"Snake fear", "blow 20% less against snakes"},
    {"Leech bane", "blow 20% more against leeches"},
    {"Leech fear", "blow 20% less against leeches"},
    {"Ghost bane", "blow 20% more against ghosts"},
    {"Ghost fear", "blow 20% less against ghosts"},
    {"Calm", "an action: a monster forgets you"},
    {"Ward", "an action: no monster weakens you"},
    {"Antidote", "an action: no monster poisons you"},
    {"Push", "an action: push a monster away"},
    {"Reach", "an action: reach a cell further"},
    {"Shove", "an action: shove a monster and follow"},
    {"Scent", "an action: see all monsters"},
    {"Regrow", "an action: heal four turns long"},
    {"First strike", "an action: open a fight with 30%"},
    {"Leap", "an action: spring back from a monster"},
    {"Lamp", "an action: see hidden traps"},
    {"Mask", "an action: change a monster's kind"},
    {"Ghost strike", "an action: 50% from the next ghost"},
    {"Peace", "an action: calm all around you"},
    {"Torch", "an action: light up covered ground"},
    {"Great strike", "an action: open a fight with 40%"},
    {"Jump", "an action: jump to a free cell"},
    {"Keen eye", "an action: see what lies covered"},
    {"Cloak", "an action: vanish until you fight"},
    {"Swap", "an action: strike and change places"},
};
static_assert(std::size(secondDie) == SecondDie::Swap + 1);

} // namespace

const FaceWords& WordsOfFirstDie(int face) {
    return firstDie[face];
}

const FaceWords& WordsOfSecondDie(int face) {
    return secondDie[face];
}
