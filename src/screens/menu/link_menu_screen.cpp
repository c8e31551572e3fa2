#include "screens/menu/link_menu_screen.h"

#include "audio/audio_kit.h"
#include "data/state/account_state.h"
#include "engine/base/web.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

COMPONENT(LinkMenuScreen)
    .field("addresses", &LinkMenuScreen::addresses)
    .field("links", &LinkMenuScreen::links)
    .field("nothingNotice", &LinkMenuScreen::nothingNotice)
    .field("restrictedNotice", &LinkMenuScreen::restrictedNotice)
    .message("OpenLink", &LinkMenuScreen::OpenLink)
    .message("Back", &LinkMenuScreen::Back);

void LinkMenuScreen::Start() {
    AudioKit::PlayMusic("music-menu");
    bool any = false;
    for (int i = 0; i < links.Count(); ++i) {
        links[i]->SetActive(!addresses[i].empty());
        any = any || !addresses[i].empty();
    }
    nothingNotice->SetActive(!any);
    restrictedNotice->SetActive(Player.restricted);
}

void LinkMenuScreen::OpenLink(int number) {
    AudioKit::Play("open");
    Web::OpenInBrowser(addresses[number]);
}

void LinkMenuScreen::Back() {
    AudioKit::Play("open");
    LoadScene("MainMenu");
}
