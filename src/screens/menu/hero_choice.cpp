#include "screens/menu/hero_choice.h"

#include "audio/audio_kit.h"
#include "data/levels/text_rules.h"
#include "data/state/account_state.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/asset_names.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/text.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "save/progress_store.h"
#include "ui/chosen_mark.h"
#include "ui/fitting_text.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"
#include "ui/tooltip_window.h"

MODULE(HeroChoice)
    .field("cards", &HeroChoice::cards)
    .field("figures", &HeroChoice::figures)
    .field("picture", &HeroChoice::picture)
    .field("nameLabel", &HeroChoice::nameLabel)
    .field("classLabel", &HeroChoice::classLabel)
    .field("nameInput", &HeroChoice::nameInput)
    .message("SelectCharacter", &HeroChoice::SelectCharacter)
    .message("SetVariant", &HeroChoice::SetVariant);

namespace {

constexpr float plateWidth = 205; // for the name
constexpr Color unchosen = {1, 1, 1, 0.5f}, unknown = {0.16f, 0.13f, 0.24f, 1};
constexpr Color heading = {0.976f, 0.769f, 0.25f, 1}; // gold

bool& FirstLook(int heroClass) {
    return Progress.chosen.firstLooks[heroClass];
}

int Figure(int heroClass) {
    return FirstLook(heroClass) ? 0 : 1;
}

std::string& OwnName() {
    return Progress.heroNames[Figure(Progress.chosen.heroClass)][Progress.chosen.heroClass];
}

Ref<Texture2D> PictureOf(int heroClass, int figure) {
    return Resources::Load<Texture2D>("textures/hero-" + ToText(heroClass) + "-" + ToText(figure + 1));
}

// Says how to unlock this hero.
std::string HowToMeet(int heroClass) {
    if (!MayPlayAs(heroClass)) return "Not for this account";
    for (const UnlockRule& rule : UnlockRules) {
        if (rule.hero != heroClass) continue;
        return "After board " + ToText(rule.level) + " of the " + (rule.course == 0 ? "puzzles" : "journey");
    }
    return "Still away on a journey";
}

} // namespace

void HeroChoice::Show() {
    const int hero = Progress.chosen.heroClass, figure = Figure(hero);
    for (int each = 0; each < cards.Count(); ++each) ShowCard(each);
    for (int each = 0; each < 2; ++each) {
        auto portrait = figures[each]->GetComponent<KitSprite>();
        portrait->SetSpriteAndCollection("portraits",
                                         FaceOf(hero, each == 0 ? FigureSuffixA : FigureSuffixB));
        portrait->SetColor(each == figure ? Color::White : unchosen);
        MarkChosen(figures[each], each == figure);
    }
    picture->SetTexture(PictureOf(hero, figure));
    picture->SetColor(Color::White);
    ShowCharacterName();
}

void HeroChoice::ShowCard(int heroClass) {
    const bool known = IsHeroOpen(heroClass);
    const Ref<GameObject>& card = cards[heroClass];
    auto portrait = card->GetComponent<KitSprite>();
    portrait->SetSpriteAndCollection("portraits", FaceOf(heroClass, Progress.chosen.FigureOf(heroClass)));
    portrait->SetColor(known ? Color::White : unknown);
    card->transform.FindChild("Lock")->SetActive(!known);
    MarkChosen(card, heroClass == Progress.chosen.heroClass);
    List<TooltipLine>& lines = card->GetComponent<TooltipWindow>()->lines;
    lines = {{HeroClassNames[heroClass], "", known ? Color::White : heading}};
    if (!known) lines.Add({HowToMeet(heroClass), "", Color::White});
}

void HeroChoice::SelectCharacter(int heroClass) {
    if (!IsHeroOpen(heroClass)) return ShowStranger(heroClass);
    AudioKit::Play("rustle");
    Progress.chosen.heroClass = heroClass;
    Show();
    ProgressStore::SaveProgress();
}

// Shown in place of the chosen hero until the player chooses or names one.
void HeroChoice::ShowStranger(int heroClass) {
    AudioKit::Play("refuse");
    picture->SetTexture(PictureOf(heroClass, Figure(heroClass)));
    picture->SetColor(unknown);
    WriteWithin(plateWidth, nameLabel, HeroClassNames[heroClass]);
    WriteWithin(plateWidth, classLabel, HowToMeet(heroClass));
}

void HeroChoice::SetVariant(int figure) {
    AudioKit::Play("select");
    FirstLook(Progress.chosen.heroClass) = figure == 0;
    Show();
    ProgressStore::SaveProgress();
}

void HeroChoice::ShowCharacterName() {
    WriteWithin(plateWidth, nameLabel, OwnName().empty() ? Player.name : OwnName());
    WriteWithin(plateWidth, classLabel, HeroClassNames[Progress.chosen.heroClass]);
}

void HeroChoice::BeginNaming() {
    Show(); // the name is for the chosen hero, but a locked one may be shown
    nameInput->SetText("");
    nameInput->Focus();
}

void HeroChoice::TakeOverName() {
    OwnName() = TextRules::IsBlank(nameInput->Text()) ? "" : nameInput->Text();
    nameInput->Unfocus();
    ShowCharacterName();
    ProgressStore::SaveProgress();
}
