#include "hud/bag/item_words.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/board_tables.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "rules/actions/actions.h"
#include "rules/bag/flasks.h"
#include "rules/hero/ailments.h"
#include "rules/hero/skill_tree.h"
#include "ui/scene_parts.h"

namespace {

constexpr const char* actionWords[] = {
    "",
    "calm a monster, so that it forgets you",
    "keep a monster's blow from weakening you",
    "keep a monster's blow from poisoning you",
    "push a monster up to three cells away",
    "reach one cell further in your next fight",
    "shove a monster up to three cells and follow it. Ends a fight",
    "see most monsters for 3 seconds",
    "regain a fifth of your health each step, four times; less in a fight",
    "strike for 30% of a monster's health as a fight begins, later for 6%",
    "spring back from a monster, up to three cells. Ends a fight",
    "see hidden traps, fires and monsters for 3 seconds",
    "turn a monster into another kind",
    "strike for half of a ghost's health as a fight begins, later for 10%",
    "calm all monsters around you. Ends a fight",
    "light up covered ground, two cells around a spot",
    "strike for 40% of a monster's health as a fight begins (beetles: 20%), later for 8%",
    "jump to any free cell. Ends a fight",
    "see most items under the covers for 3 seconds",
    "vanish: no monster moves until you fight or step into a trap. Ends a fight",
    "strike for 40% of a monster's health and swap places as a fight begins, later for 8%",
};
static_assert(std::size(actionWords) == Actions::Count + 1);

// Writes the amounts of its effect into the words.
std::string AboutFlask(int number) {
    const FlaskKind& flask = KindOfFlask(number);
    Game trial = InPlay;
    const Draught draught = DrinkFlask(trial, number);
    if (flask.effect.poisons && draught.health == 0) // the hero has a poison that is as strong
        return "Poison! It costs you " + ToText(draught.eachTurn) + " more health each turn";
    List<int> amounts;
    if (flask.effect.isBitter || flask.effect.poisons) amounts.Add(-draught.health);
    if (flask.effect.poisons) amounts.Add(draught.eachTurn);
    if (flask.effect.quenches) amounts.Add(BalanceOf(InPlay).healPotionAmount[InPlay.worldInPlay - 1]);
    if (flask.effect.weakens) amounts.Add(10 * StepsOfWeakening(InPlay));
    std::string words = flask.words;
    for (const int amount : amounts) words.replace(words.find('#'), 1, ToText(amount));
    return words;
}

// The same for all: a flask that was found before the hero knew its kind stays unknown.
std::string AboutUnknown() {
    return "Unknown: it may help or hurt. The worst costs " + ToText(WorstLoss(InPlay)) + " health";
}

std::string AboutScroll(const ScrollKind& scroll) {
    if (scroll.action != Actions::None) return std::string("One use: ") + WordsAboutAction(scroll.action);
    return Replaced(scroll.words, "#", ToText(WorstLoss(InPlay)));
}

// A cursed item subtracts its amounts. Its other effects do nothing until the curse is lifted.
std::string AboutWorn(const HeldItem& item) {
    const WornEffect& effect = ItemCatalogue::Items[item.item].effect;
    const bool works = !item.cursed || !item.identified;
    const int worlds = works ? item.world : -item.world;
    std::string text;
    const auto add = [&](const std::string& words) { text += (text.empty() ? "" : "\n") + words; };
    const auto amount = [&](const char* name, int value, const char* more = "") {
        if (value != 0) add(name + ToSignedText(value) + more);
    };
    const auto& halved = InPlay.hero.halved;
    const auto whileHalved = [&](int which) { return halved[which] ? ", halved for now" : ""; };
    amount("Attack ", effect.attack * worlds, whileHalved(0));
    amount("Defence ", effect.defence * worlds, whileHalved(1));
    amount("Health ", effect.health * worlds, whileHalved(2));
    amount("Energy ", effect.energy * worlds, whileHalved(3));
    amount("Attack ", 10 * effect.attackSteps * (works ? 1 : -1), "%");
    amount("Defence ", 10 * effect.defenceSteps * (works ? 1 : -1), "%");
    amount("", effect.skillPoints * worlds, " skill points while you wear it");
    amount("Attack ", effect.attackOnRats * worlds, " against rats");
    if (!works) return text.empty() ? "Does nothing until its curse is lifted" : text;
    if (effect.venom != 0) {
        const int times = HasLearned(InPlay, Skills::DoubleVenom) ? 2 : 1;
        add("Your venom does " + ToText(effect.venom * item.world * times) + " more damage");
    }
    if (const char* more = ItemCatalogue::Items[item.item].words) add(more);
    if (effect.action != Actions::None)
        add("Every 3 victories: " + std::string(WordsAboutAction(effect.action)));
    if (!item.identified) add("Not identified: it may be cursed");
    return text;
}

} // namespace

// The name on the die face that gives this action.
const char* NameOfAction(int action) {
    if (action == Actions::Break) return "Break";
    for (const DieFace& face : BoardTables::AllFaces(2)) {
        if (face.action == action) return face.name;
    }
    return "";
}

const char* WordsAboutAction(int action) {
    return action == Actions::Break ? "clear a wall or a trap from afar" : actionWords[action];
}

std::string NameOf(const HeldItem& item) {
    constexpr const char* worlds[] = {"", " II", " III", " IV"}; // the world multiplies its effect
    if (item.IsWearable()) return std::string(ItemCatalogue::Items[item.item].name) + worlds[item.world - 1];
    const bool isFlask = item.kind == HeldKinds::Flask;
    if (!item.identified) return isFlask ? "Flask" : "Scroll";
    if (isFlask) return KindOfFlask(item.item).name;
    const ScrollKind& scroll = KindOfScroll(item.item);
    return scroll.action != Actions::None ? NameOfAction(scroll.action) : scroll.name;
}

std::string WordsAbout(const HeldItem& item) {
    if (item.IsWearable()) return AboutWorn(item);
    if (!item.identified) return AboutUnknown();
    return item.kind == HeldKinds::Flask ? AboutFlask(item.item) : AboutScroll(KindOfScroll(item.item));
}

std::string PictureOf(const HeldItem& item) {
    if (item.IsWearable()) return ItemCatalogue::Items[item.item].Picture();
    const char* kind = item.kind == HeldKinds::Flask ? "flask-" : "scroll-";
    return kind + (item.identified ? ToText(item.item) : "unknown");
}

Color TintOf(const HeldItem& item) {
    constexpr Color cursed = {1, 0.45f, 0.45f, 1};
    return item.cursed && item.identified ? cursed : Color::White;
}

void ShowThing(const HeldItem& item, const Ref<KitSprite>& picture) {
    picture->SetSpriteAndCollection("bag", PictureOf(item));
    picture->SetColor(TintOf(item));
    Show(picture->gameObject->transform.FindChild("Unknown"), item.IsWearable() && !item.identified);
}
