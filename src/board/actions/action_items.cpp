#include "board/actions/action_items.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/kinds/dice_board.h"
#include "data/levels/separators.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/actions/line_actions.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_list.h"
#include "ui/scene_parts.h"

RECORD(ActionButton)
    .field("picture", &ActionButton::picture)
    .field("charge", &ActionButton::charge)
    .field("armedMark", &ActionButton::armedMark);

MODULE(ActionItems)
    .field("buttons", &ActionItems::buttons)
    .field("readyIcons", &ActionItems::readyIcons)
    .message("Press", &ActionItems::Press)
    .message("Disarm", &ActionItems::Disarm);

namespace {

constexpr float revealSeconds = 3;
constexpr int commonKinds = MonsterKinds::InDisguise; // those before it
constexpr float overCovers = -5.5f;                   // depth
constexpr Color dim = {1, 1, 1, 0.25f};

// Of HintBoard: after break and strike come the actions, by their numbers.
int HintOn(int action) {
    return action == Actions::Break ? 0 : 1 + action;
}

GridPoint CellOf(const Ref<GameObject>& object) {
    return NearestCell(object->transform.Position());
}

bool IsProof(int kind) { // against all that is done to monsters from afar
    return kind == MonsterKinds::Burning || kind == MonsterKinds::Dreadful;
}

} // namespace

void ActionItems::Press(int place) {
    if (!board.TakesActions()) return;
    if (InPlay.hero.armedPlace == place && place != Actions::Nowhere) return Disarm();
    const int action = Actions::At(InPlay, place);
    if (!Actions::IsCharged(InPlay, place) || !Actions::IsUsable(InPlay, action)) {
        const bool rests = action != Actions::None && !Actions::IsCharged(InPlay, place);
        AudioKit::Play(rests && place >= Actions::FirstWorn ? "fizzle" : "refuse");
        return;
    }
    AudioKit::Play(action == Actions::CalmAll || action == Actions::Cloak ? "blessing" : "action-ready");
    InPlay.hero.armedPlace = place;
    if (Actions::NeedsTarget(InPlay, action) || Actions::NeedsFight(InPlay, action)) {
        board.hints.Show(HintOn(action));
    } else if (Act(action)) {
        Spend(place);
    } else {
        AudioKit::Play("refuse");
        InPlay.hero.armedPlace = Actions::Nowhere;
    }
}

void ActionItems::Spend(int place) {
    if (board.rules.countsRun) ++InPlay.run.actionsUsed;
    if (place >= Actions::FirstAbility && place <= Actions::LastAbility) AudioKit::Play("action-spend");
    Actions::Spend(InPlay, place);
}

void ActionItems::Disarm() {
    if (InPlay.hero.armedPlace == Actions::Nowhere) return;
    AudioKit::Play("action-cancel");
    InPlay.hero.armedPlace = Actions::Nowhere;
}

ActionItems::Told ActionItems::Now() {
    Told now = {InPlay.hero.armedPlace,       InPlay.hero.wardsOffPoison, InPlay.hero.wardsOffWeakening,
                InPlay.hero.ghostStrikeReady, InPlay.hero.wornItemA,      InPlay.hero.wornItemB,
                InPlay.hero.wornItemC};
    for (int place = Actions::Slot; place <= Actions::LastWorn; ++place) {
        now[5 + 2 * place] = Actions::At(InPlay, place);
        now[6 + 2 * place] = Actions::ChargeOf(InPlay, place);
    }
    return now;
}

// It changes in many places: by a throw, a victory, a thing put on.
void ActionItems::Update() {
    const Told now = Now();
    if (now == shown) return;
    shown = now;
    if (InPlay.hero.armedPlace == Actions::Nowhere && !InPlay.hero.breakArmed && !InPlay.hero.strikeArmed)
        board.hints.Hide();
    Refresh();
}

void ActionItems::Refresh() {
    for (int i = 0; i < buttons.Count(); ++i) {
        const int place = Actions::Slot + i, charge = Actions::ChargeOf(InPlay, place),
                  action = Actions::At(InPlay, place);
        const ActionButton& button = buttons[i];
        if (button.picture) {
            button.picture->SetSpriteAndCollection("actions",
                                                   "action-" + (action > 0 ? ToText(action) : "none"));
            button.picture->SetColor(Actions::IsCharged(InPlay, place) ? Color::White : dim);
        }
        Write(button.charge, charge < 100 ? ToText(charge) + "%" : std::string());
        Show(button.armedMark, InPlay.hero.armedPlace == place);
    }
    const bool ready[] = {InPlay.hero.wardsOffPoison, InPlay.hero.wardsOffWeakening,
                          InPlay.hero.ghostStrikeReady};
    for (int i = 0; i < 3; ++i) Show(readyIcons[i], ready[i]);
    StatusPanel::Instance->ShowWornThings();
}

// Taps on other cells lead him there, as ever.
bool ActionItems::IsTarget(int action, GridPoint cell) const {
    if (Actions::AimsAtGround(action)) return true;
    if (!Actions::NeedsTarget(InPlay, action) || InPlay.cells.covered[cell]) return false;
    // The skill of the same name has cost energy: it goes first.
    if (action == Actions::Break) return !InPlay.hero.breakArmed && CanBreak(InPlay, cell);
    const int monster = InPlay.FindMonster(cell);
    return monster != -1 && InPlay.monsters[monster].kind != MonsterKinds::InWalls;
}

bool ActionItems::ActAt(GridPoint cell) {
    const int place = InPlay.hero.armedPlace, action = Actions::Armed(InPlay);
    if (!IsTarget(action, cell)) return false;
    if (!ActOn(action, cell)) {
        AudioKit::Play("refuse");
        return true;
    }
    Spend(place);
    return true;
}

bool ActionItems::ActOn(int action, GridPoint cell) {
    if (action == Actions::Torch) {
        Light(cell);
        return true;
    }
    if (action == Actions::Jump) {
        if (InPlay.cells.solid[cell] || !PieceAt(cell).IsFree()) return false;
        Jump(cell);
        return true;
    }
    if (action == Actions::Break) {
        board.skills.UseOn(cell, InPlay.cells.solid[cell] ? Deed::OpenWall : Deed::ClearTrap);
        return true;
    }
    return ActOnMonster(action, cell);
}

bool ActionItems::ActOnMonster(int action, GridPoint cell) {
    MonsterEntry& monster = *InPlay.MonsterAt(cell);
    if (IsProof(monster.kind) && !InPlay.fight.on) return false;
    const GridPoint line = LineTo(InPlay, cell);
    const bool needsLine = action == Actions::Push || action == Actions::Shove || action == Actions::Leap;
    if (needsLine && line == GridPoint()) return false;
    board.figures.Unmask(cell);
    switch (action) {
    case Actions::Calm: PutToSleep(cell); break;
    case Actions::Push: Push(cell, line); break;
    case Actions::Shove: Shove(cell, line); break;
    case Actions::Leap: Leap(cell, line); break;
    case Actions::Mask: Mask(cell); break;
    default: return false;
    }
    AudioKit::Play(action == Actions::Mask ? "transform" : "action-done");
    return true;
}

bool ActionItems::Act(int action) {
    if (Actions::MakeReady(InPlay, action)) return true;
    switch (action) {
    case Actions::Strike30:
    case Actions::Strike40:
    case Actions::Swap:
    case Actions::GhostStrike: board.StrikeFoe(Actions::DamageInFight(InPlay, action)); break;
    case Actions::Shove:
    case Actions::Leap: return ActOnMonster(action, InPlay.foe.cell);
    case Actions::CalmAll: CalmAll(); break;
    case Actions::Cloak:
        board.BreakAway();
        InPlay.hero.unseen = true;
        board.look.RefreshTint();
        break;
    default: Reveal(action);
    }
    return true;
}

int ActionItems::Push(GridPoint cell, GridPoint direction) {
    const int room = PushAway(InPlay, cell, direction);
    if (room == 0) return 0;
    AudioKit::Play("monster-step");
    board.figures.Settle();
    return room;
}

GridPoint ActionItems::PutToSleep(GridPoint cell) {
    if (InPlay.fight.on) {
        board.BreakAway();
        cell = InPlay.foe.cell;
    }
    MonsterEntry& monster = *InPlay.MonsterAt(cell);
    ::PutToSleep(monster);
    board.figures.ShowState(monster);
    return cell;
}

// He follows it, and uncovers as he goes. No monster has a turn meanwhile.
void ActionItems::Shove(GridPoint cell, GridPoint direction) {
    board.StepInLine(direction, Push(PutToSleep(cell), direction));
    board.mover.Walk();
}

// To the monster, and from there back.
void ActionItems::Leap(GridPoint cell, GridPoint direction) {
    const GridPoint way = PutToSleep(cell) - InPlay.hero.cell;
    const GridPoint back = {-direction.x, -direction.y};
    board.StepInLine(direction, std::abs(way.x) + std::abs(way.y) - 1);
    board.StepInLine(back, RoomBehind(InPlay, InPlay.hero.cell, back));
    board.mover.Walk();
}

// Level, wounds and rank stay.
void ActionItems::Mask(GridPoint cell) {
    const MonsterEntry old = *InPlay.MonsterAt(cell);
    Piece masked = PieceAt(cell);
    int kind = Random::Range(0, old.kind < commonKinds ? commonKinds - 1 : commonKinds);
    if (kind >= old.kind) ++kind;
    Destroy(old.body);
    InPlay.RemoveMonster(cell);
    masked.kind = kind;
    InPlay.Put(cell, masked);
    board.objects.PlaceMonster(cell);
    MonsterEntry& monster = *InPlay.MonsterAt(cell);
    monster.state = old.state;
    monster.stateTurns = old.stateTurns;
    monster.tier = old.tier;
    monster.health = old.health == -1 ? -1 : std::min(old.health, MonsterList::HealthOf(InPlay, monster));
    board.figures.Refresh(monster);
}

void ActionItems::CalmAll() {
    board.BreakAway();
    for (MonsterEntry& monster : InPlay.monsters) {
        const GridPoint way = monster.cell - InPlay.hero.cell;
        if (std::abs(way.x) > 1 || std::abs(way.y) > 1) continue;
        ::PutToSleep(monster);
        board.figures.ShowState(monster);
    }
}

void ActionItems::Jump(GridPoint cell) {
    board.BreakAway();
    AudioKit::Play("teleport");
    board.mover.JumpTo(cell);
}

// The covers of 13 cells let him see what lies below, for good.
void ActionItems::Light(GridPoint cell) {
    AudioKit::Play("action-done");
    Progress.boards[board.rules.mode].visitedCells.Add(ToText(cell.x) + Separators::Kind + ToText(cell.y));
    board.ShowLit(cell);
}

// Lifted over the covers for a moment.
void ActionItems::Reveal(int action) {
    List<Ref<GameObject>> lifted;
    const auto lift = [&](const Ref<GameObject>& object) {
        if (!object) return;
        const Vector3 place = object->transform.Position();
        object->transform.SetPosition({place.x, place.y, overCovers});
        lifted.Add(object);
    };
    List<Ref<GameObject>> shown; // that are hidden else
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Piece there = PieceAt({column, row});
            const bool hidden = IsHidden(InPlay, there);
            const Ref<GameObject>& object = board.cellObjects[column][row];
            const bool wanted = action == Actions::SeeHidden     ? hidden
                                : action == Actions::SeeMonsters ? there.IsMonster() && !hidden
                                                                 : there.IsItem() && !hidden;
            if (!wanted || !object) continue;
            if (hidden && !object->IsActive()) {
                object->SetActive(true);
                shown.Add(object);
            }
            if (hidden || !there.IsMonster()) lift(object);
        }
    }
    if (action == Actions::SeeMonsters) {
        for (const MonsterEntry& monster : InPlay.monsters) {
            if (!IsHidden(InPlay, PieceAt(monster.cell))) lift(monster.body);
        }
    }
    board.After(revealSeconds, [this, lifted, shown] {
        for (const Ref<GameObject>& object : lifted) {
            if (!object) continue;
            const Vector3 place = object->transform.Position();
            object->transform.SetPosition({place.x, place.y, CellDepth(CellOf(object)) + 1});
        }
        for (const Ref<GameObject>& object : shown) {
            if (!object) continue;
            // He may have met one of them meanwhile.
            const MonsterEntry* monster = InPlay.MonsterAt(CellOf(object));
            if (!monster || monster->masked) object->SetActive(false);
        }
        board.figures.Lower();
        AudioKit::Play("action-done");
    });
}

void ActionItems::Befall(int event) {
    if (event == Events::Hunter) return CallHunter();
    if (event == Events::Elsewhere) {
        if (const auto cell = Events::CellElsewhere(InPlay))
            Jump(*cell);
        else
            AudioKit::Play("refuse");
        return;
    }
    const bool befalls = Events::Befall(InPlay, event);
    AudioKit::Play(befalls ? "omen" : "refuse");
    if (event == Events::Rock) PlayHeroVoice("hero-hurt");
    board.ailments.ShowLasting();
    StatusPanel::Instance->hero.Refresh();
}

void ActionItems::CallHunter() {
    const auto cell = Events::CellBesideHero(InPlay);
    if (!cell) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("omen");
    constexpr int grade = 3; // of its looks, and of its strength; it may come from any world
    const int kind = Random::Range(0, commonKinds), world = Random::Range(1, 5);
    InPlay.Put(*cell, Piece::OfMonster(kind, board.LevelOfHunter(), 0, world, grade, grade));
    board.objects.PlaceMonster(*cell);
}
