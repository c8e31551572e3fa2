#include "rules/cells/choices.h"

#include "data/levels/choice_records.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "rules/actions/events.h"
#include "rules/bag/finds.h"
#include "rules/monsters/monster_list.h"

#include <algorithm>

namespace {

constexpr int highestLevel = 100;
constexpr std::string_view eventPrefix = "event_";

// A summoned monster of the boss's level or above is a boss, too.
void Summon(Game& game, GridPoint cell, int written, const std::string& look) {
    Piece monster = MonsterOf(look);
    monster.level = LevelOfCalled(game, written);
    if (game.Rules().summonWithinWorld) monster.level -= LevelsBefore(game.world);
    monster.strength = monster.grade;
    monster.boss = monster.level >= game.level.bossLevel;
    MonsterList::Call(game, cell, monster);
}

// The item that a figure leaves on its cell for this reward. Flasks and scrolls from figures are identified.
Thing ThingFor(Game& game, const std::string& reward) {
    if (!IsReward(reward) || EventOf(reward) != 0) return {};
    const Piece item = ReadPiece(reward);
    const int kind = item.kind, number = item.number;
    if (IsForBag(kind)) {
        HeldItem thing = ThingOnBoard(game, kind, number);
        MakeKnown(game, thing);
    }
    return {kind, number};
}

} // namespace

bool Offer::IsEmpty() const {
    return text.empty() && price <= 0 && summons <= 0 && !IsReward(reward);
}

Offer OfferOf(Game& game, const Thing& talker, int option) {
    return OfferIn(game, talker.kind, ChoiceRecord(game, talker.kind, talker.number), option);
}

// A record has the title, then for each option its text, a number if the figure HasNumbers and the reward.
Offer OfferIn(const Game& game, int talker, const std::vector<std::string>& record, int option) {
    const bool hasNumbers = HasNumbers(talker), summons = talker == ItemKinds::Summoner;
    const std::size_t first = option == 1 ? 1 : hasNumbers ? 4 : 3;
    int amount = 0;
    if (hasNumbers) TryParseInt(record[first + 1], amount);
    const std::string &text = record[first], reward = RewardHere(game, record[first + (hasNumbers ? 2 : 1)]);
    if (summons) return {.text = text, .reward = reward, .summons = amount};
    const bool isOnlyPrice = text.empty() && !IsReward(reward);
    return {.text = text, .reward = reward, .price = isOnlyPrice && !game.Rules().takesTolls ? 0 : amount};
}

Currency CurrencyOf(const Game& game, int talker) {
    return talker == ItemKinds::Merchant ? Currency::Coins : game.Rules().choiceFourCurrency;
}

Sale TakeOffer(Game& game, GridPoint cell, int option) {
    const Thing talker = game.cells.things[cell];
    const Offer offer = OfferOf(game, talker, option);
    const Sale sale = Pay(game, CurrencyOf(game, talker.kind), std::max(offer.price, 0));
    if (sale != Sale::Done) return sale;
    if (offer.summons > 0)
        Summon(game, cell, offer.summons, ChoiceLook(game, talker.kind, talker.number));
    else
        game.cells.things[cell] = ThingFor(game, offer.reward);
    return sale;
}

bool IsReward(const std::string& reward) {
    if (EventOf(reward) != 0) return true;
    const Piece item = ReadPiece(reward);
    const int kind = item.kind, number = item.number;
    if (!item.IsItem()) return false;
    if (kind == ItemKinds::Flask) return number >= 1 && number <= FlaskKinds;
    if (kind == ItemKinds::Scroll) return number >= 1 && number <= ScrollKinds;
    const ThingRole role = RoleOfThing(kind);
    return role != ThingRole::Nothing && role != ThingRole::ForBag && role != ThingRole::Exit;
}

std::string RewardHere(const Game& game, const std::string& reward) {
    const bool needsBag = EventOf(reward) != 0 || (IsReward(reward) && IsForBag(ReadPiece(reward).kind));
    return needsBag && !game.Rules().usesGear ? TextOf(Piece::OfItem(ItemKinds::HealPotion), 2) : reward;
}

int LevelOfCalled(const Game& game, int written) {
    if (!game.Rules().summonWithinWorld) return std::min(written, highestLevel);
    return Clamp(written, LevelsBefore(game.world) + 1, LevelsBefore(game.world) + LevelsOfWorld);
}

std::string EventReward(int event) {
    return std::string(eventPrefix) + ToText(event);
}

int EventOf(const std::string& reward) {
    int event = 0;
    if (!reward.starts_with(eventPrefix) || !TryParseInt(reward.substr(eventPrefix.size()), event)) return 0;
    return event >= Events::Hunter && event <= Events::Elsewhere ? event : 0;
}

// For persons `loose` is the look: 1 to 10 are the two figures of each hero class, 11 and above the
// townsfolk.
Piece MonsterOf(const std::string& look) {
    const auto digit = [&](std::size_t place) {
        return place < look.size() && look[place] >= '0' && look[place] <= '9' ? look[place] - '0' : 0;
    };
    Piece monster;
    monster.what = Piece::Monster;
    if (look.starts_with("hero")) {
        monster.kind = MonsterKinds::Person;
        monster.loose = std::max(digit(4), 1) + (digit(5) == 2 ? 5 : 0);
    } else if (look.starts_with("npc")) {
        monster.kind = MonsterKinds::Person;
        monster.loose = 10 + std::max(digit(3), 1);
    } else if (look.starts_with("end")) {
        monster.kind = MonsterKinds::Shadow;
    } else {
        const int world = digit(3), kind = digit(4), grade = digit(5);
        monster.kind = kind;
        if (kind == MonsterKinds::Hoard && grade == 7) monster.kind = MonsterKinds::WallFace;
        if (kind < MonsterKinds::Hoard && world >= 1 && world <= 4 && grade >= 1 && grade <= 3) {
            monster.world = world;
            monster.grade = grade;
        }
    }
    return monster;
}
