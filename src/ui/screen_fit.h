// Fits a background to the screen when it starts: how often its texture repeats, or how large it is.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/field_value.h"

enum class FitTo {
    // The texture repeats once for each tile.
    Tiles,      // over the whole screen; the last ones may be cut
    WholeTiles, // rounded up
    SideStrip,  // 360 of 1366 pixels wide
    BandWide,   // 200 of 768 pixels high
    BandNarrow, // 100 of 768
    Always,     // 900 x 1440, whatever the screen measures
    // The object gets a size in pixels.
    Size,        // that of the screen
    SizeInTiles, // rounded up to whole tiles
    // The object gets tiles, a size and a place: a band near the lower or the upper edge.
    PanelLow,
    PanelHigh,
};

class ScreenFit : public Component {
public:
    FitTo fit = FitTo::Tiles;
    float tileSize = 64;
    void Start() override;
};

template<> struct EnumWords<FitTo> {
    static constexpr std::pair<const char*, FitTo> words[] = {
        {"tiles", FitTo::Tiles},
        {"whole-tiles", FitTo::WholeTiles},
        {"side-strip", FitTo::SideStrip},
        {"band-wide", FitTo::BandWide},
        {"band-narrow", FitTo::BandNarrow},
        {"always", FitTo::Always},
        {"size", FitTo::Size},
        {"size-in-tiles", FitTo::SizeInTiles},
        {"panel-low", FitTo::PanelLow},
        {"panel-high", FitTo::PanelHigh},
    };
};
