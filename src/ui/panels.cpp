#include "ui/panels.h"

#include "audio/audio_kit.h"
#include "engine/base/text.h"
#include "engine/controls/widgets.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "ui/kit_button.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

COMPONENT(PanelButton).field("does", &PanelButton::does).message("Press", &PanelButton::Press);
COMPONENT(WhilePanelsOpen).field("shown", &WhilePanelsOpen::shown);

namespace {

struct OpenPanel : Panel {
    Ref<GameObject> made; // the page that is shown
    int page = 0, number = 0;

    // The panel is gone as soon as this object is destroyed.
    const Ref<GameObject>& Life() const { return owner ? owner : made ? made : object; }
};

std::vector<OpenPanel> open; // the last one is on top
std::vector<Ref<WhilePanelsOpen>> surroundings;
int opened = 0; // number of panels until now

[[maybe_unused]] const bool forgets = App::AtStart([] {
    open.clear();
    surroundings.clear();
    opened = 0;
});

[[maybe_unused]] const bool limitsTab = App::AtStart([] { Widget::hearsKeys = Panels::HearsKeys; });

bool IsWithin(const Ref<GameObject>& inner, const Ref<GameObject>& outer) {
    Ref<Transform> each = outer ? &inner->transform : nullptr;
    while (each && each->gameObject != outer.Try()) each = each->Parent();
    return static_cast<bool>(each);
}

bool IsPartOf(const Ref<GameObject>& part, const OpenPanel& panel) {
    return IsWithin(part, panel.object) || IsWithin(part, panel.made);
}

void ShowWhatSurrounds() {
    std::erase_if(surroundings, [](const Ref<WhilePanelsOpen>& part) { return !part; });
    for (const Ref<WhilePanelsOpen>& part : std::vector(surroundings)) {
        part->gameObject->SetActive(part->shown == !open.empty());
    }
}

// A panel hides those below it, unless it is part of the next one or its owner draws it.
void Arrange() {
    bool seen = true;
    std::vector<std::pair<Ref<GameObject>, bool>> parts;
    for (std::size_t i = open.size(); i-- > 0;) {
        const OpenPanel& panel = open[i];
        const Ref<GameObject>& object = panel.object ? panel.object : panel.made;
        parts.emplace_back(object, seen);
        if (object && (i == 0 || !IsPartOf(object, open[i - 1]))) seen = false;
    }
    for (const bool shown : {false, true}) {
        for (const auto& [object, isSeen] : parts) {
            if (isSeen == shown) Show(object, shown);
        }
    }
    ShowWhatSurrounds();
}

void End(std::size_t place) {
    const OpenPanel closing = open[place];
    open.erase(open.begin() + static_cast<long>(place));
    if (closing.closes) closing.closes();
    Show(closing.object, false);
    Destroy(closing.made);
    Arrange();
    if (place == open.size()) Input::SomethingClosed(); // it was on top
}

// Removes panels whose objects were destroyed, for example with their scene.
void ForgetEnded() {
    if (std::erase_if(open, [](const OpenPanel& panel) { return !panel.Life(); }) > 0) Arrange();
}

void MakePage(OpenPanel& panel, int page) {
    Destroy(panel.made);
    panel.page = page;
    panel.made = PlaceAt(panel.at, panel.pages[page], panel.buttonTarget, panel.place);
    if (const Ref<GameObject> number = panel.made->transform.FindChild("PageNumber"))
        Write(number->GetComponent<KitTextLabel>(), ToText(page + 1) + " of " + ToText(panel.pages.Count()));
}

// Leaving the scene or the program closes all panels; what the player has set there counts.
[[maybe_unused]] const bool closesAtExit = App::AtExit(Panels::CloseAll);

void HearBackKey() {
    if (IsSceneLoading()) return Panels::CloseAll();
    if (!Panels::AnyOpen() || open.back().stays || !Input::Pressed("back")) return;
    Panels::Dismiss();
}
[[maybe_unused]] const bool hears = App::EachFrame(HearBackKey);

} // namespace

Ref<GameObject> Panels::Open(Panel panel) {
    ForgetEnded();
    OpenPanel opening{std::move(panel), nullptr, 0, ++opened};
    if (!opening.pages.empty()) MakePage(opening, 0);
    open.push_back(opening);
    Arrange();
    Input::SomethingOpened(opening.byItself || opening.stays);
    return opening.made;
}

void Panels::CloseAll() {
    while (AnyOpen()) Close();
}

void Panels::Close() {
    ForgetEnded();
    if (!open.empty()) End(open.size() - 1);
}

void Panels::CloseWithThoseBelow(int number) {
    ForgetEnded();
    if (std::ranges::find(open, number, &OpenPanel::number) == open.end()) return;
    for (std::size_t place = open.size(); place-- > 0;) {
        // Closing a panel may close others, too.
        if (place < open.size() && open[place].number <= number) End(place);
    }
}

void Panels::Dismiss() {
    if (!AnyOpen() || open.back().stays) return;
    const auto stepsBack = open.back().stepsBack; // a copy: it may open or close panels
    if (stepsBack && stepsBack()) return Input::SomethingClosed();
    AudioKit::Play(open.back().sound);
    Close();
}

void Panels::TurnPage(int pages) {
    if (!AnyOpen() || open.back().pages.empty()) return;
    AudioKit::Play("rustle");
    const int count = open.back().pages.Count();
    MakePage(open.back(), (open.back().page + pages + count) % count);
}

void Panels::GoOn() {
    if (AnyOpen() && open.back().page + 1 < open.back().pages.Count())
        TurnPage(1);
    else
        Dismiss();
}

bool Panels::AnyOpen() {
    ForgetEnded();
    return !open.empty();
}

bool Panels::Shows(const Ref<GameObject>& object) {
    return object && AnyOpen() && (open.back().object == object || open.back().made == object);
}

int Panels::Number() {
    return AnyOpen() ? open.back().number : 0;
}

bool Panels::BackPressed() {
    return Input::Pressed("back") && !AnyOpen();
}

bool Panels::HearsKeys(const Ref<GameObject>& button) {
    return !AnyOpen() || IsPartOf(button, open.back());
}

void PanelButton::Awake() {
    SceneCall& press = gameObject->GetComponent<KitButton>()->press;
    if (!press) press = {gameObject, "Press", {}};
}

void PanelButton::Press() {
    switch (does) {
    case Does::Close: return Panels::Dismiss();
    case Does::GoOn: return Panels::GoOn();
    // After the last page, Return closes the panel; the arrow goes back to the first page.
    case Does::NextPage: return Input::Released("submit") ? Panels::GoOn() : Panels::TurnPage(1);
    case Does::PreviousPage: return Panels::TurnPage(-1);
    }
}

void WhilePanelsOpen::Awake() {
    surroundings.push_back(this);
    if (shown == !Panels::AnyOpen()) After(0, ShowWhatSurrounds);
}
