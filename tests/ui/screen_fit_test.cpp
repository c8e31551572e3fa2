#include "ui/screen_fit.h"

#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/frames.h"

namespace {

class ScreenFitTest : public WorldTest {
protected:
    ~ScreenFitTest() override { Screen::SetSize(960, 640); }
};

TEST_F(ScreenFitTest, TilesAndStripsFitEachScreenSize) {
    struct {
        FitTo fit;
        float tileSize;
        int width, height;
        Vector2 repeat, size;
    } cases[] = {
        {FitTo::WholeTiles, 64, 1000, 768, {16, 12}, {1, 1}},
        {FitTo::Tiles, 64, 1000, 768, {15.625f, 12}, {1, 1}},
        {FitTo::Tiles, 32, 1024, 768, {32, 24}, {1, 1}},
        {FitTo::SideStrip, 64, 1024, 768, {4.2167f, 12}, {1, 1}},
        {FitTo::BandWide, 64, 1024, 768, {16, 3.125f}, {1, 1}},
        {FitTo::BandNarrow, 64, 1024, 768, {16, 1.5625f}, {1, 1}},
        {FitTo::Always, 32, 500, 500, {29, 45}, {1, 1}},
        {FitTo::Size, 64, 960, 640, {1, 1}, {960, 640}},
        {FitTo::SizeInTiles, 48, 1024, 768, {1, 1}, {1056, 768}},
        {FitTo::PanelHigh, 64, 1024, 768, {16, 6}, {1024, 384}},
    };
    for (const auto& one : cases) {
        Screen::SetSize(one.width, one.height);
        auto object = CreateObject("Ground");
        auto quad = object->AddComponent<Renderer>();
        auto fit = object->AddComponent<ScreenFit>();
        fit->fit = one.fit;
        fit->tileSize = one.tileSize;
        RunFrames(1);
        SCOPED_TRACE(static_cast<int>(one.fit));
        EXPECT_NEAR(quad->repeat.x, one.repeat.x, 0.001f);
        EXPECT_NEAR(quad->repeat.y, one.repeat.y, 0.001f);
        EXPECT_EQ(object->transform.LocalScale(), (Vector3{one.size.x, one.size.y, 1}));
    }
}

} // namespace
