#include "board/view/board_caption.h"

#include "board/view/board_view.h"
#include "data/state/in_play.h"
#include "engine/base/clock.h"
#include "engine/motion/animation.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "engine/objects/scene.h"
#include "ui/fitting_text.h"
#include "ui/reading_time.h"
#include "ui/scene_parts.h"

COMPONENT(BoardCaption)
    .field("title", &BoardCaption::title)
    .field("note", &BoardCaption::note)
    .field("ground", &BoardCaption::ground);

namespace {

constexpr float rim = 16; // pixels
// Heights in the view. The caption is at lowPlace if the hero is above heroAbove, so that it doesn't cover
// him.
constexpr float highPlace = 524, lowPlace = 200, heroAbove = 424;

} // namespace

void BoardCaption::Show() {
    left = SecondsToRead(InPlay.level.note);
    gameObject->SetActive(true);
    WriteWithin(ground->size.x - 2 * rim, title, InPlay.level.title);
    Write(note, InPlay.level.note);
    const float top = ground->gameObject->transform.LocalPosition().y + ground->size.y / 2,
                noteTop = note->gameObject->transform.LocalPosition().y,
                height = top - noteTop + note->LocalBox().height + rim;
    ground->SetSize({ground->size.x, height});
    ground->gameObject->transform.SetLocalPosition({0, top - height / 2, 1});
}

// Also called when the caption comes back after a panel has closed.
void BoardCaption::OnEnable() {
    if (left <= 0) return Destroy(gameObject); // a panel that opens while it fades does not bring it back
    const Vector3 place = gameObject->transform.LocalPosition();
    gameObject->transform.SetLocalPosition(
        {place.x, HeightOfHero() > heroAbove ? lowPlace : highPlace, place.z});
}

void BoardCaption::Update() {
    if (left <= 0) return;
    left -= Time::FrameSeconds();
    if (left <= 0) gameObject->GetComponent<Animation>()->Play("fade-out");
}
