#include "ui/screen_fit.h"

#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

#include <cmath>

COMPONENT(ScreenFit).field("fit", &ScreenFit::fit).field("tileSize", &ScreenFit::tileSize);

void ScreenFit::Start() {
    float width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    auto repeat = [this](float x, float y) {
        gameObject->GetComponent<Renderer>()->SetRepeat({x / tileSize, y / tileSize});
    };
    auto resize = [this](float x, float y) { gameObject->transform.SetLocalScale({x, y, 1}); };
    auto wholeTiles = [this](float pixels) { return std::ceil(pixels / tileSize) * tileSize; };

    switch (fit) {
    case FitTo::Tiles: return repeat(width, height);
    case FitTo::WholeTiles: return repeat(wholeTiles(width), wholeTiles(height));
    case FitTo::SideStrip: return repeat(width / 1366 * 360, height);
    case FitTo::BandWide: return repeat(width, height / 768 * 200);
    case FitTo::BandNarrow: return repeat(width, height / 768 * 100);
    case FitTo::Always: return repeat(wholeTiles(900), wholeTiles(1440));
    case FitTo::Size: return resize(width, height);
    case FitTo::SizeInTiles: return resize(wholeTiles(width), wholeTiles(height));
    case FitTo::PanelLow:
    case FitTo::PanelHigh: {
        float panelWidth = wholeTiles(width), panelHeight = wholeTiles(340);
        resize(panelWidth, panelHeight);
        repeat(panelWidth, panelHeight);
        float y = height / 2 + (fit == FitTo::PanelLow ? -600.0f : 50.0f);
        gameObject->transform.SetPosition({-tileSize, y, 0});
        return;
    }
    }
}
