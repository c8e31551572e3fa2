#include "screens/campaign/campaign_browser_screen.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "data/levels/separators.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/texture.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

RECORD(CampaignRow)
    .field("ground", &CampaignRow::ground)
    .field("title", &CampaignRow::title)
    .field("origin", &CampaignRow::origin);

COMPONENT(CampaignBrowserScreen)
    .field("rows", &CampaignBrowserScreen::rows)
    .field("moreButton", &CampaignBrowserScreen::moreButton)
    .field("titleLabel", &CampaignBrowserScreen::titleLabel)
    .field("wordsLabel", &CampaignBrowserScreen::wordsLabel)
    .field("countLabel", &CampaignBrowserScreen::countLabel)
    .field("teller", &CampaignBrowserScreen::teller)
    .field("beginButton", &CampaignBrowserScreen::beginButton)
    .field("goOnButton", &CampaignBrowserScreen::goOnButton)
    .field("askPanel", &CampaignBrowserScreen::askPanel)
    .message("Select", &CampaignBrowserScreen::Select)
    .message("ShowMore", &CampaignBrowserScreen::ShowMore)
    .message("AskToBegin", &CampaignBrowserScreen::AskToBegin)
    .message("Begin", &CampaignBrowserScreen::Begin)
    .message("GoOn", &CampaignBrowserScreen::GoOn)
    .message("OpenEditor", &CampaignBrowserScreen::OpenEditor)
    .message("GoBack", &CampaignBrowserScreen::GoBack);

// The progress would keep what stays there.
static std::string BuiltInText(int number) {
    GameData::LoadBundledCampaign(GameState.BuiltInCampaignNames[number - 1]);
    return std::exchange(GameState.CampaignText, "");
}

bool CampaignBrowserScreen::Entry::IsOpen() const {
    return builtIn <= GameState.LastOpenCampaign + 1;
}

std::string CampaignBrowserScreen::Entry::Text() const {
    return builtIn > 0 ? BuiltInText(builtIn) : SavedTexts::Load(folder, title);
}

void CampaignBrowserScreen::Start() {
    AudioKit::PlayMusic("music-map");
    GameState.PlayModeText = PlayModes::Course;
    GameState.Mode = Modes::Campaign;
    for (int number = 1; number <= GameState.BuiltInCampaignNames.Count(); ++number)
        entries.Add({Split(BuiltInText(number), Separators::CampaignField)[0], "From the game", number});
    FindSaved(SavedFolder::Campaigns, "Yours");
    FindSaved(SavedFolder::SharedCampaigns, "From others");
    Show(goOnButton, GameState.Boards[Modes::Campaign].SaveExists);
    Show(moreButton, entries.Count() > rows.Count());
    chosen = std::clamp(GameState.LastOpenCampaign, 0, GameState.BuiltInCampaignNames.Count() - 1);
    ShowRows();
    ShowChosen();
}

void CampaignBrowserScreen::FindSaved(SavedFolder folder, const std::string& origin) {
    try {
        for (const std::string& name : SavedTexts::Names(folder)) entries.Add({name, origin, -1, folder});
    } catch (const Failure&) {
        entries.Add({"The folder can't be read", origin, -1, folder});
    }
}

void CampaignBrowserScreen::Update() {
    if (Panels::BackPressed()) GoBack();
}

void CampaignBrowserScreen::ShowRows() {
    constexpr Color dim = {1, 1, 1, 0.5f}, lit = {0.42f, 0.37f, 0.62f, 1}, plain = {0.29f, 0.25f, 0.44f, 1};
    for (int i = 0; i < rows.Count(); ++i) {
        const int place = first + i;
        Show(rows[i].ground->gameObject, place < entries.Count());
        if (place >= entries.Count()) continue;
        const Entry& entry = entries[place];
        WriteWithin(230, rows[i].title, entry.title);
        rows[i].title->SetColor(entry.IsOpen() ? Color::White : dim);
        const bool finished = entry.builtIn > 0 && entry.builtIn <= GameState.LastOpenCampaign;
        Write(rows[i].origin, !entry.IsOpen() ? "Not open yet" : finished ? "Told to its end" : entry.origin);
        rows[i].ground->SetColor(place == chosen ? lit : plain);
    }
}

void CampaignBrowserScreen::ShowChosen() {
    const Entry& entry = entries[chosen];
    Write(titleLabel, entry.title);
    Show(beginButton, false);
    Show(teller->gameObject, false);
    Write(countLabel, "");
    if (!entry.IsOpen())
        return Write(wordsLabel, "This one is told after " + entries[chosen - 1].title + ".");
    try {
        campaign = ReadCampaignText(entry.Text());
    } catch (const Failure&) {
        return Write(wordsLabel, "This campaign can't be read.");
    }
    Write(wordsLabel, Split(campaign.intro, Separators::Pair)[0]);
    const int boards = campaign.levels.Count();
    Write(countLabel, boards == 1 ? "One board" : ToText(boards) + " boards, one hero");
    Show(beginButton, true);
    ShowTeller();
}

// Whoever speaks first looks out of the list.
void CampaignBrowserScreen::ShowTeller() {
    const StoryText story = CampaignPlay::ReadSoundStory(campaign.stories[0]);
    Show(teller->gameObject, !story.pages.empty());
    if (story.pages.empty()) return;
    teller->SetTexture(Resources::Load<Texture2D>("looks/" + StoryPicture(story.pages[0].left)));
}

void CampaignBrowserScreen::Select(int row) {
    AudioKit::Play("select");
    chosen = first + row - 1;
    ShowRows();
    ShowChosen();
}

void CampaignBrowserScreen::ShowMore() {
    AudioKit::Play("rustle");
    first = first + rows.Count() < entries.Count() ? first + rows.Count() : 0;
    ShowRows();
}

void CampaignBrowserScreen::AskToBegin() {
    if (!GameState.Boards[Modes::Campaign].SaveExists) return Begin();
    AudioKit::Play("click");
    Panels::Open({.object = askPanel});
}

void CampaignBrowserScreen::Begin() {
    AudioKit::Play("open");
    CampaignPlay::Begin(campaign, entries[chosen].builtIn);
}

void CampaignBrowserScreen::GoOn() {
    AudioKit::Play("open");
    if (CampaignPlay::GoOn()) return;
    Write(wordsLabel, "The saved run can't be read. Nothing was changed, so perhaps it can be tomorrow.");
}

void CampaignBrowserScreen::OpenEditor() {
    AudioKit::Play("open");
    GameState.CampaignText.clear();
    LoadScene("CampaignEditor");
}

void CampaignBrowserScreen::GoBack() {
    AudioKit::Play("click");
    LoadScene("MainMenu");
}
