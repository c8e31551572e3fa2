#include "editor/rewards.h"

#include "data/levels/choice_records.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "editor/piece_pictures.h"
#include "editor/piece_stock.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "hud/info_card.h"
#include "hud/panel/cell_inspector.h"
#include "rules/actions/events.h"
#include "rules/bag/finds.h"
#include "rules/cells/choices.h"

namespace {

// The text of the item's card.
std::string WordsOnCard(int itemKind) {
    const Ref<GameObject> card = Instantiate(CardOfItem(itemKind));
    const Ref<InfoCard> words = card->GetComponent<InfoCard>();
    words->Fill(CellInspector::NumbersOfItem(itemKind));
    const std::string text = words->title->GetText() + ": " + words->labels[0]->GetText();
    DestroyNow(card);
    return text;
}

HeldItem Identified(int boardItem, int number) {
    HeldItem item = ThingOnBoard(InPlay, boardItem, number);
    item.identified = true;
    return item;
}

} // namespace

std::vector<std::string> Rewards() {
    std::vector<std::string> rewards = {NoReward};
    for (const int kind : KindsOnPalette()) {
        if (!HasRecords(kind)) rewards.push_back(TextOf(Piece::OfItem(kind), 2));
    }
    if (InPlay.mode == Modes::Puzzle) return rewards;
    for (int flask = 1; flask <= FlaskKinds; ++flask)
        rewards.push_back(TextOf(Piece::OfItem(ItemKinds::Flask, flask), 3));
    for (int scroll = 1; scroll <= ScrollKinds; ++scroll)
        rewards.push_back(TextOf(Piece::OfItem(ItemKinds::Scroll, scroll), 3));
    for (int event = Events::Hunter; event <= Events::Elsewhere; ++event)
        rewards.push_back(EventReward(event));
    return rewards;
}

std::string RewardPicture(const std::string& written) {
    const std::string reward = RewardHere(InPlay, written);
    if (const int event = EventOf(reward)) return "actions/action-" + ToText(event);
    const Piece item = ReadPiece(reward);
    if (IsForBag(item.kind)) return "bag/" + PictureOf(Identified(item.kind, item.number));
    return item.IsItem() ? ItemPicture(item.kind) : "icons/minus";
}

// An event does the same as the scroll with its number.
std::string WordsAboutReward(const std::string& written) {
    const std::string reward = RewardHere(InPlay, written);
    const Piece item = ReadPiece(reward);
    const int event = EventOf(reward);
    if (event == 0 && !item.IsItem()) return "Nothing";
    if (event == 0 && !IsForBag(item.kind)) return WordsOnCard(item.kind);
    const HeldItem thing =
        event != 0 ? Identified(ItemKinds::Scroll, event) : Identified(item.kind, item.number);
    return (event != 0 ? "At once" : NameOf(thing)) + (": " + WordsAbout(thing));
}
