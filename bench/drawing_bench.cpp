// A board with 8,000 sprites, of which 2,400 are visible and some move, while the camera moves.
#include "bench_table.h"

#include "engine/base/all_cores.h"
#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/world.h"

#include <SDL.h>

#include <memory>

namespace {

constexpr int Columns = 50, Rows = 40, Layers = 4; // 30 x 20 cells are in view

class Board {
public:
    Board() {
        auto view = CreateObject("View");
        camera = view->AddComponent<Camera>();
        camera->SetZoom(0.5f);
        const char* pictures[] = {"tiles/0", "items/key-1", "covers/0", "digits/digit-3"};
        for (int layer = Layers - 1; layer >= 0; --layer) {
            auto picture = Resources::Load<SpriteAsset>(pictures[layer]);
            for (int i = 0; i < Columns * Rows; ++i) {
                auto object = CreateObject("Piece");
                auto sprite = object->AddComponent<KitSprite>();
                sprite->SetSprite(picture);
                object->transform.SetPosition({static_cast<float>(i % Columns) * 64 + 32,
                                               static_cast<float>(i / Columns) * 64 + 32,
                                               static_cast<float>(layer)});
                if (i % 100 == 50) moving.push_back(object);
            }
        }
    }

    void RunFrame() {
        Time::Advance(1.0 / 60);
        ++frame;
        camera->gameObject->transform.SetPosition({static_cast<float>(frame % 64), 0, -500});
        for (const auto& object : moving) {
            Vector3 position = object->transform.Position();
            position.x += frame % 2 ? 3.0f : -3.0f;
            object->transform.SetPosition(position);
        }
        World::RunFrame();
    }

private:
    Ref<Camera> camera;
    std::vector<Ref<GameObject>> moving;
    int frame = 0;
};

// Draws only the rectangles, on a graphics device or on all processor cores.
class StraightDrawing {
public:
    void operator()(const Painter& painter) {
        SDL_RendererInfo info = {};
        SDL_GetRendererInfo(device, &info);
        if (info.flags & SDL_RENDERER_SOFTWARE) return DrawBands(painter);
        SDL_RenderClear(device);
        painter.Show(device);
        SDL_RenderPresent(device);
    }

private:
    void DrawBands(const Painter& painter) {
        constexpr int Bands = 32;
        quads.clear();
        painter.AddTo(quads);
        OnAllCores(Bands, [this](std::size_t band) {
            const int top = surface->h * static_cast<int>(band) / Bands;
            const int end = surface->h * static_cast<int>(band + 1) / Bands;
            SoftCanvas canvas(*surface);
            for (const SoftCanvas::Quad& quad : quads) canvas.Draw(quad, {0, top, surface->w, end - top});
        });
    }

    SDL_Renderer* device = Drawing::Device();
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface{
        SDL_CreateRGBSurfaceWithFormat(0, Screen::Width(), Screen::Height(), 32, SDL_PIXELFORMAT_ARGB8888),
        SDL_FreeSurface};
    std::vector<SoftCanvas::Quad> quads;
};

void MeasureFrame(BenchTable& table) {
    SDL_SetHint(SDL_HINT_RENDER_VSYNC, "0");
    if (!Drawing::OpenWindow("Measures")) Drawing::OpenWithoutWindow();
    Board board;
    Painter painter;
    StraightDrawing straight;
    auto act = [&] {
        board.RunFrame();
        World::RunGui();
        painter.Look(*Camera::Main());
    };
    auto draw = [&] { straight(painter); };
    act();
    draw();
    table.Compare(
        "frame", [&] { act(), draw(); }, "its quads, drawn straight", draw);
    table.Limit("frame without drawing", 0.5, act);
    table.Limit("all of a frame", 1000.0 / 60, [&] { act(), draw(); });
    World::Clear();
    Drawing::Close();
}

bool added = BenchTable::Add(MeasureFrame, 1);

} // namespace
