#include "hud/panel/notices.h"

#include "engine/base/clock.h"
#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/reading_time.h"
#include "ui/scene_parts.h"

#include <algorithm>

static constexpr float rim = 5; // around the text

static bool IsOutdated(const Notice& notice) {
    return notice.isTrue && !notice.isTrue();
}

void Notices::Answer(const Notice& notice) {
    if (shown && isNews && left > 0) news.push_front(current);
    isNews = false;
    Put(notice, Panels::Number());
}

void Notices::Tell(const Notice& told) {
    const auto isSame = [&](const Notice& one) {
        return one.prefab == told.prefab && one.words == told.words;
    };
    if ((shown && isNews && left > 0 && isSame(current)) || std::ranges::any_of(news, isSame)) return;
    news.push_back(told);
    Update();
}

void Notices::TakeBackAnswer() {
    if (!isNews) Remove();
}

bool Notices::IsHidden() const {
    return Panels::Number() > openPanel;
}

bool Notices::IsAnyInSight() const {
    return shown && !IsHidden();
}

bool Notices::IsInSight(const std::string& prefab) const {
    return IsAnyInSight() && current.prefab == prefab && left > 0 && !IsOutdated(current);
}

void Notices::Put(const Notice& notice, int over) {
    Remove();
    current = notice;
    openPanel = over;
    shown = panel.Place(Resources::Load<Prefab>(notice.prefab), panel.noticeAnchor, {0, 0, -8});
    const Ref<KitTextLabel> text = shown->transform.FindChild("Text")->GetComponent<KitTextLabel>();
    const float height = shown->GetComponent<StretchedSprite>()->size.y - 2 * rim;
    if (!notice.words.empty() && text->wrap > 0)
        WriteInside({text->wrap, height}, text, notice.words);
    else if (!notice.words.empty())
        Write(text, notice.words);
    left = notice.seconds > 0 ? notice.seconds : SecondsToRead(text->GetText());
}

void Notices::Remove() {
    Destroy(shown);
    shown = nullptr;
}

void Notices::Update() {
    if (shown && (IsOutdated(current) || (left <= 0 && IsHidden()))) Remove();
    if (shown) {
        Show(shown, !IsHidden());
        if (IsHidden() || left <= 0) return;
        left -= Time::FrameSeconds();
        if (left <= 0) shown->GetComponent<Animation>()->Play("notice-goes");
        return;
    }
    std::erase_if(news, IsOutdated);
    if (news.empty() || Panels::AnyOpen()) return;
    isNews = true;
    Put(news.front(), 0);
    news.pop_front();
}
