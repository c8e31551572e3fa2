#include "hud/panel/help_pages.h"

#include "audio/audio_kit.h"
#include "data/prefabs/asset_catalog.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"

static constexpr int firstPage = 8; // of AssetCatalog.PanelPrefabs

void HelpPages::Open() {
    Show(1);
}

void HelpPages::Turn(int pages) {
    const int count = panel.hooks->rules.HelpPageCount;
    AudioKit::Play("rustle");
    Show((shown - 1 + pages + count) % count + 1);
}

void HelpPages::Close() {
    Destroy(page);
    page = nullptr;
}

void HelpPages::Show(int number) {
    Close();
    shown = number;
    page = panel.Place(AssetCatalog.PanelPrefabs[firstPage + number - 1], panel.overlayAnchor, {0, 0, -8});
}
