#include "board/actions/action_items.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/kinds/dice_board.h"
#include "data/levels/separators.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/bag/bag_panel.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/turn/action_turn.h"
#include "rules/turn/turn.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

RECORD(ActionButton)
    .field("picture", &ActionButton::picture)
    .field("charge", &ActionButton::charge)
    .field("armedMark", &ActionButton::armedMark);

MODULE(ActionItems)
    .field("buttons", &ActionItems::buttons)
    .field("lastingIcons", &ActionItems::lastingIcons)
    .message("Press", &ActionItems::Press);

namespace {

constexpr float revealSeconds = 3;
constexpr int iconsInRow = 3;
constexpr float iconWidth = 21;
constexpr Vector3 firstIcon = {162, 478, -3}; // beside the hero's class
constexpr Color dim = {1, 1, 1, 0.25f}, ready = {0.57f, 0.93f, 0.36f, 1};

// Index in HintBoard::pictures: break and strike come first, then the actions by their numbers.
int HintOn(int action) {
    return action == Actions::Break ? 0 : 1 + action;
}

const char* WaitsFor(int action) {
    if (Actions::AimsAtGround(action)) return "Now press a cell";
    if (Actions::NeedsFight(InPlay, action))
        return action == Actions::Swap ? "For a monster beside you" : "Used in your next fight";
    return action == Actions::Break ? "Now press a wall or a trap" : "Now press a monster";
}

void PlaySpent(int place) {
    if (place >= Actions::FirstAbility && place <= Actions::LastAbility) AudioKit::Play("action-spend");
}

GridPoint CellOf(const Ref<GameObject>& object) {
    return NearestCell(object->transform.Position());
}

} // namespace

void ActionItems::ReadyFound() {
    const int place = Actions::Slot;
    StatusPanel& panel = *StatusPanel::Instance;
    if (const char* whyNot = Actions::WhyNot(InPlay, place)) {
        AudioKit::Play("refuse");
        return panel.ShowNotice("hud/not-to-be-had-notice", whyNot,
                                [=] { return Actions::WhyNot(InPlay, place) == whyNot; });
    }
    slotReady = true;
    AudioKit::Play("click");
    panel.ShowNotice("hud/action-ready-notice",
                     Actions::TakesBack(InPlay, place) ? "Press it again to take it back"
                                                       : "Ready! Press it again to use it",
                     [this] { return slotReady; });
}

void ActionItems::Press(int place) {
    if (!board.TakesActions()) return;
    if (place == Actions::Slot && InPlay.hero.action != Actions::None && !slotReady) return ReadyFound();
    const bool fights = InPlay.fight.on;
    const auto press = [place](Game& game) { return PressAction(game, place).turn; };
    if (!board.IsMeant(WouldKillHero(InPlay, press), fights ? InPlay.foe.cell : InPlay.hero.cell)) return;
    if (place == Actions::Slot) slotReady = false;
    const PressedAction pressed = PressAction(InPlay, place);
    const int action = pressed.action;
    if (pressed.what == PressedAction::Refused) { // the card of an ability or a worn item says why
        AudioKit::Play(place >= Actions::FirstWorn && Actions::Rests(InPlay, place) ? "fizzle" : "refuse");
        return;
    }
    StatusPanel& panel = *StatusPanel::Instance;
    panel.HideNotice();
    if (pressed.what == PressedAction::TakenBack) {
        AudioKit::Play("action-cancel");
        return;
    }
    AudioKit::Play(action == Actions::CalmAll || action == Actions::Cloak ? "blessing" : "action-ready");
    if (pressed.what == PressedAction::Waits) {
        board.hints.Show(HintOn(action));
        return panel.ShowNotice("hud/aim-notice", WaitsFor(action),
                                [place] { return InPlay.hero.armedPlace == place; });
    }
    if (fights)
        panel.ShowNotice("hud/action-used-notice",
                         std::string(NameOfAction(action)) + ": " + WordsAboutAction(action));
    board.show.Begin(pressed.turn);
    PlaySpent(place);
}

ActionItems::ButtonState ActionItems::Now() const {
    const Hero& hero = InPlay.hero;
    ButtonState now = {.armedPlace = hero.armedPlace,
                       .slotReady = slotReady,
                       .lasting = {hero.wardsOffPoison, hero.wardsOffWeakening, hero.ghostStrikeReady,
                                   hero.regenerationTurns > 0, hero.reachesFarther}};
    for (int place = Actions::Slot; place <= Actions::LastWorn; ++place) {
        now.actions[place] = Actions::At(InPlay, place);
        now.charges[place] = Actions::ChargeOf(InPlay, place);
        now.usable[place] = !Actions::WhyNot(InPlay, place);
    }
    for (int slot = 0; slot < now.worn.Count(); ++slot) now.worn[slot] = WornThing(InPlay, slot);
    return now;
}

// Looks for changes in each frame, because many things change the buttons: throws, victories, worn items.
void ActionItems::Update() {
    const ButtonState now = Now();
    if (now == shown) return;
    if (!now.usable[Actions::Slot] || (shown && now.actions[Actions::Slot] != shown->actions[Actions::Slot]))
        slotReady = false;
    shown = now;
    if (InPlay.hero.armedPlace == Actions::Nowhere && !InPlay.hero.breakArmed && !InPlay.hero.strikeArmed)
        board.hints.Hide();
    Refresh();
}

void ActionItems::Refresh() {
    for (int i = 0; i < buttons.Count(); ++i) {
        const int place = Actions::Slot + i, charge = shown->charges[place], action = shown->actions[place];
        const ActionButton& button = buttons[i];
        if (button.picture) {
            button.picture->SetSpriteAndCollection("actions",
                                                   "action-" + (action > 0 ? ToText(action) : "none"));
            button.picture->SetColor(place == Actions::Slot && slotReady ? ready
                                     : shown->usable[place]              ? Color::White
                                                                         : dim);
        }
        Write(button.charge, charge < 100 ? ToText(charge) + "%" : std::string());
        ::Show(button.armedMark, InPlay.hero.armedPlace == place);
    }
    int place = 0; // among the visible icons
    for (int i = 0; i < lastingIcons.Count(); ++i) {
        ::Show(lastingIcons[i], shown->lasting[i]);
        if (!shown->lasting[i]) continue;
        const int column = place % iconsInRow, row = place / iconsInRow;
        lastingIcons[i]->transform.SetLocalPosition({firstIcon.x + iconWidth * static_cast<float>(column),
                                                     firstIcon.y - iconWidth * static_cast<float>(row),
                                                     firstIcon.z});
        ++place;
    }
    StatusPanel::Instance->ShowWornThings();
}

bool ActionItems::ActAt(GridPoint cell) {
    if (!CanAimAt(InPlay, cell)) return false;
    const auto aim = [&](Game& game) { return AimAction(game, cell); };
    if (!board.IsMeant(WouldKillHero(InPlay, aim), cell)) return true;
    const int place = InPlay.hero.armedPlace;
    const Turn turn = aim(InPlay);
    if (turn.empty()) {
        AudioKit::Play("refuse");
        return true;
    }
    board.pointer.Forget(); // the next press on this cell selects it again
    board.show.Begin(turn);
    PlaySpent(place);
    return true;
}

void ActionItems::Show(const ActionUsed& used) {
    switch (used.action) {
    case Actions::Jump: AudioKit::Play("teleport"); break;
    case Actions::Torch:
        AudioKit::Play("action-done");
        board.ShowLitCells();
        break;
    case Actions::Mask: AudioKit::Play("transform"); break;
    case Actions::Calm:
    case Actions::Push:
    case Actions::Shove:
    case Actions::Leap:
    case Actions::CalmAll:
    case Actions::Cloak: AudioKit::Play("action-done"); break;
    case Actions::SeeMonsters:
    case Actions::SeeHidden:
    case Actions::SeeItems: Reveal(used.action); break;
    default: break;
    }
}

void ActionItems::Show(const MonsterTransformed& masked) {
    Destroy(board.figures.Of(masked.before).body);
    board.objects.PlaceMonster(masked.before.cell);
}

// Shows monsters or items above the covers for a moment.
void ActionItems::Reveal(int action) {
    List<Ref<GameObject>> lifted;
    const auto lift = [&](const Ref<GameObject>& object) {
        if (!object) return;
        const Vector3 place = object->transform.Position();
        object->transform.SetPosition({place.x, place.y, CellCovers::Above});
        lifted.Add(object);
    };
    List<Ref<GameObject>> shown; // normally hidden ones
    const auto show = [&](const Ref<GameObject>& object) {
        if (!object || object->IsActive()) return;
        object->SetActive(true);
        shown.Add(object);
    };
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Thing& thing = InPlay.cells.things[column][row];
            const Ref<GameObject>& object = board.cellObjects[column][row];
            if (action == Actions::SeeHidden && IsHidden(InPlay, thing)) {
                show(object);
                lift(object);
            } else if (action == Actions::SeeItems && IsShownBySeeItems(InPlay, thing)) {
                lift(object);
            }
        }
    }
    List<int> monsters;
    for (const Monster& monster : InPlay.monsters) {
        const bool hidden = IsInDisguise(InPlay, monster);
        if (action != (hidden ? Actions::SeeHidden : Actions::SeeMonsters)) continue;
        if (hidden) show(board.figures.Of(monster).body);
        board.figures.Hold(monster);
        monsters.Add(monster.number);
    }
    board.After(revealSeconds, [this, lifted, monsters, shown] {
        for (const Ref<GameObject>& object : lifted) {
            if (!object) continue;
            const Vector3 place = object->transform.Position();
            object->transform.SetPosition({place.x, place.y, CellDepth(CellOf(object)) + 1});
        }
        for (const Ref<GameObject>& object : shown) {
            if (!object) continue;
            // The hero may have unmasked a monster since its figure was shown.
            const Monster* monster = InPlay.MonsterAt(CellOf(object));
            if (!monster || IsInDisguise(InPlay, *monster)) object->SetActive(false);
        }
        board.figures.LetGo(monsters);
        AudioKit::Play("action-done");
    });
}

void ActionItems::Show(const EventApplied& applied) {
    AudioKit::Play("omen");
    if (applied.event == Events::Elsewhere) AudioKit::Play("teleport");
    if (applied.event != Events::Rock) return;
    PlayHeroVoice("hero-hurt");
    // The bag covers the hero until it closes.
    board.numbers.ShowHeroChange(-applied.loss, nullptr, Panels::AnyOpen() ? BagPanel::SecondsToClose : 0);
}
