#include "screens/campaign/story_form.h"

#include "audio/audio_kit.h"
#include "data/levels/text_rules.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "screens/story/figure_picture.h"

namespace {

constexpr int longestPage = 220, figuresInRow = 10;

// The player's own hero, people, the heroes, and the monsters of each land: a row for each.
List<std::string> Figures(const std::string& facing) {
    List<std::string> all = {"hero" + facing, "none"};
    for (int person = 1; person <= 6; ++person) all.Add("npc" + ToText(person));
    all.Add("end191");
    all.Add(""); // fills the row
    for (int hero = 1; hero <= 5; ++hero) {
        for (int figure = 1; figure <= 2; ++figure) all.Add("hero" + ToText(hero) + ToText(figure) + facing);
    }
    for (int world = 1; world <= 4; ++world) {
        const std::string monster = "mon" + ToText(world);
        for (int kind = 0; kind <= 5; ++kind) all.Add(monster + ToText(kind) + "1");
        for (const char* special : {"60", "67", "81"}) all.Add(monster + special);
        all.Add(monster + "03");
    }
    return all;
}

} // namespace

// Any story that is shown has a page.
void StoryForm::Draw(StoryText& story, FormNotice& notice) {
    if (story.pages.empty()) story = {.pages = {{"npc6", "herob", ""}}};
    page = Clamp(page, 0, story.pages.Count() - 1);
    Gui::Label({330, 54, 580, 24}, "Page " + ToText(page + 1) + " of " + ToText(story.pages.Count()) +
                                       ". The figure on the left speaks");
    DrawPages(story, notice);
    if (story.pages.empty()) return; // the only page was removed
    StoryPage& shown = story.pages[page];
    DrawFigure({330, 86, 190, 190}, shown.left, &StoryPage::left);
    DrawFigure({730, 86, 190, 190}, shown.right, &StoryPage::right);
    DrawLand(story);
    Gui::TextArea({330, 336, 590, 118}, shown.text, longestPage, NotInStories);
}

// A new page begins with the figures of the page before.
void StoryForm::DrawPages(StoryText& story, FormNotice& notice) {
    if (Gui::Button({330, 460, 140, 40}, "New page")) {
        const StoryPage before = story.pages[page++];
        story.pages.insert(story.pages.begin() + page, {before.left, before.right, ""});
        return Gui::FocusNext();
    }
    if (Gui::Button({480, 460, 140, 40}, "Remove page") &&
        (TextRules::IsBlank(story.pages[page].text) ||
         notice.Insists("Press \"Remove page\" again to lose the words of page " + ToText(page + 1)))) {
        notice.Clear();
        story.pages.RemoveAt(page);
        page = std::max(page - 1, 0);
    }
    {
        Gui::Disabled atFirst(page == 0);
        if (Gui::Button({700, 460, 106, 40}, "< Page")) --page;
    }
    Gui::Disabled atLast(page + 1 >= story.pages.Count());
    if (Gui::Button({814, 460, 106, 40}, "Page >")) ++page;
}

void StoryForm::DrawLand(StoryText& story) {
    constexpr const char* lands[] = {"Nothing", "Green Fell", "Dry Sea", "High White", "Dusk"};
    Gui::Label({540, 106, 170, 24}, "Background", {.align = Gui::Align::Middle});
    if (Gui::Button({550, 132, 150, 40}, lands[story.map])) story.map = (story.map + 1) % 5;
    if (story.map == 0) return;
    Gui::Slider({550, 186, 150, 24}, story.along, 0, 1);
    Gui::Label({540, 214, 170, 24}, "west to east",
               {.color = Color{1, 1, 1, 0.6f}, .size = 16, .align = Gui::Align::Middle});
}

void StoryForm::DrawFigure(Rect place, const std::string& figure, std::string StoryPage::*which) {
    Gui::Picture(place, PictureOfFigure(figure));
    if (Gui::Button({place.x + 20, place.y + 198, 150, 40}, "Someone else")) {
        AudioKit::Play("rustle");
        side = which;
    }
}

void StoryForm::DrawFigures(StoryText& story) {
    constexpr float size = 54;
    Gui::Window window({180, 120, 600, 400}, "Who is it?");
    std::string& chosen = story.pages[page].*side;
    static const List<std::string> toTheRight = Figures(""), toTheLeft = Figures("b");
    const List<std::string>& figures = side == &StoryPage::left ? toTheRight : toTheLeft; // face to face
    for (int i = 0; i < figures.Count(); ++i) {
        if (figures[i].empty()) continue;
        const Rect place = {25 + size * static_cast<float>(i % figuresInRow),
                            56 + size * static_cast<float>(i / figuresInRow), size - 4, size - 4};
        const bool picked = Gui::Tab(place, "", figures[i] == chosen);
        Gui::Picture({place.x + 3, place.y + 3, size - 10, size - 10}, PictureOfFigure(figures[i]));
        if (!picked) continue;
        AudioKit::Play("select");
        chosen = figures[i];
        side = nullptr;
        return;
    }
    if (Gui::CloseButton() || Gui::EscapePressed()) side = nullptr;
}
