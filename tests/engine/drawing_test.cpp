/*
 * Draws small scenes without a window and compares the pixels with what should be seen. The
 * fixture opens a fresh world with one camera, a test adds objects, and At() takes a picture and
 * names the colour at one place. Tests of dialogs and of partial drawing go through whole frames
 * instead and read the picture from a file. World, drawing and screen size are global, so opening
 * anew removes the objects from before, and the end of a test restores the usual size.
 */
#include "contrast.h"
#include "engine/base/files.h"
#include "engine/controls/gui.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/clip_area.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/drawn_index.h"
#include "engine/drawing/label.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/sprite_animator.h"
#include "frames.h"

#include <SDL.h>

#include <chrono>
#include <cmath>
#include <limits>
#include <set>

namespace {

const Color Red = Color::Red, Green = Color::Green, Blue = Color::Blue, Yellow = {1, 1, 0, 1};

std::string NameOf(const std::uint8_t* pixel) {
    std::string name;
    // Each of red, green and blue becomes a digit: 1 above 200, 0 below 55. The bytes 255, 0, 0
    // give "100", which is red. A value in between gives "?", which no name contains, so blended
    // pixels are "mixed".
    for (int i = 0; i < 3; ++i) name += pixel[i] > 200 ? '1' : pixel[i] < 55 ? '0' : '?';
    static const std::map<std::string, std::string> names = {
        {"000", "black"},  {"100", "red"},   {"010", "green"}, {"001", "blue"},
        {"110", "yellow"}, {"111", "white"}, {"101", "pink"},  {"011", "cyan"}};
    auto found = names.find(name);
    return found == names.end() ? "mixed" : found->second;
}

class DrawingTest : public WorldTest {
protected:
    Ref<Camera> camera;

    void SetUp() override { Open(); }
    void TearDown() override {
        WorldTest::TearDown();
        Drawing::Close();
        // Some tests choose another size, which would otherwise stay for the next one.
        Screen::SetSize(960, 640);
    }
    void Open(int windowWidth = 0, int windowHeight = 0) {
        // Destroys the camera and all objects of the test so far. A test that calls Open() again
        // must make its objects after that.
        World::Clear();
        Drawing::OpenWithoutWindow(windowWidth, windowHeight);
        camera = Make<Camera>(0, 0, -500);
    }
    template<class T> static Ref<T> Make(float x, float y, float z) {
        auto object = CreateObject("thing");
        object->transform.SetPosition({x, y, z});
        return object->AddComponent<T>();
    }
    // A rectangle whose lower left corner is at x, y.
    static Ref<Renderer> Quad(float x, float y, float z, float width, float height, Color color) {
        // An object's position is the centre of its picture, so half the size is added. A quad at
        // 128, 64 with sides of 64 has its centre at 160, 96.
        auto quad = Make<Renderer>(x + width / 2, y + height / 2, z);
        quad->gameObject->transform.SetLocalScale({width, height, 1});
        quad->SetColor(color);
        return quad;
    }
    // The colour at this place, counted from the lower left corner.
    static std::string At(int x, int y) {
        // Rows of the picture count from the top, places in the world from the bottom, so y is
        // turned round. The picture is taken at each call and shows all changes made before it.
        PixelImage picture = Drawing::Snapshot();
        return NameOf(picture.At(x, picture.height - 1 - y));
    }
};

TEST_F(DrawingTest, ASmallerDepthIsInFrontAndOfEqualOnesTheNewer) {
    Quad(0, 0, 1, 100, 100, Red);
    Quad(0, 0, 5, 100, 100, Blue);
    EXPECT_EQ(At(50, 50), "red");
    auto newer = Quad(0, 0, 1, 100, 100, Green);
    EXPECT_EQ(At(50, 50), "green");
    // A depth of 1.5 puts the newer quad behind the red one at 1. Being newer only decides between
    // equal depths.
    newer->gameObject->transform.SetPosition({50, 50, 1.5f});
    EXPECT_EQ(At(50, 50), "red");
    Quad(0, 0, -700, 100, 100, Yellow); // behind the camera, but still visible
    EXPECT_EQ(At(50, 50), "yellow");
}

TEST_F(DrawingTest, ThePictureStartsAtTheCameraAtEachZoom) {
    Quad(128, 64, 0, 64, 64, Red);
    camera->gameObject->transform.SetPosition({100, 50, -500});
    for (float zoom : {1.0f, 0.75f, 0.5f, 2.0f}) {
        camera->SetZoom(zoom);
        Vector2 lower = camera->WorldToScreen({128, 64, 0}), upper = camera->WorldToScreen({192, 128, 0});
        // The camera stands at the lower left corner of what it sees. The quad's corner is 28 and
        // 14 away from it, which zoom 0.75 turns into 21 and 10.5.
        EXPECT_FLOAT_EQ(lower.x, 28 * zoom);
        EXPECT_FLOAT_EQ(lower.y, 14 * zoom);
        EXPECT_EQ(camera->ScreenToWorld(lower), (Vector3{128, 64, 0}));
        // A corner may fall between two pixels, such as 10.5. Rounding up and staying a pixel or
        // two off the edges keeps the test independent of how a half covered pixel is drawn.
        int left = static_cast<int>(lower.x), bottom = static_cast<int>(std::ceil(lower.y));
        EXPECT_EQ(At(left + 1, bottom + 1), "red") << zoom;
        EXPECT_EQ(At(left - 1, bottom + 1), "black") << zoom;
        EXPECT_EQ(At(static_cast<int>(upper.x) - 2, static_cast<int>(upper.y) - 2), "red") << zoom;
        EXPECT_EQ(At(static_cast<int>(upper.x) + 1, static_cast<int>(upper.y) - 2), "black") << zoom;
    }
    // A zoom of zero or less would make ScreenToWorld() impossible, so the smallest value is 0.01.
    camera->SetZoom(-3);
    EXPECT_FLOAT_EQ(camera->Zoom(), 0.01f);
}

TEST_F(DrawingTest, EachLayerIsShownByItsOwnCamera) {
    constexpr int Panels = 16;
    auto panels = Make<Camera>(5000, 0, -500);
    panels->order = 1;
    panels->layers = {Panels};
    auto behind = Quad(5000, 0, 50, 100, 100, Red); // drawn over the board although it is deeper
    behind->gameObject->SetLayer(Panels);
    auto board = Quad(0, 0, 0, 200, 100, Blue);
    EXPECT_EQ(At(50, 50), "red");
    EXPECT_EQ(At(150, 50), "blue");
    // In layer 0 the quad belongs to the first camera, which stands at x 0. From there x 5000 is
    // far outside the picture, and the board shows again.
    behind->gameObject->SetLayer(0);
    EXPECT_EQ(At(50, 50), "blue");

    EXPECT_EQ(Camera::Main(), camera);
    EXPECT_EQ(Camera::ForLayer(Panels), panels);
    EXPECT_EQ(Camera::For(board->gameObject), camera);
    // The board's layer is still 0. A camera among the parents comes before the one that the layer
    // would give.
    board->gameObject->transform.SetParent(Ref<GameObject>(panels->gameObject));
    EXPECT_EQ(Camera::For(board->gameObject), panels);
}

// No gap may show between neighbours, whatever the place of the camera and the size of the window.
TEST_F(DrawingTest, TilesJoinWithoutAGap) {
    Screen::SetSize(240, 160);
    // The first window fits exactly. The others give scales such as 1.2 for 341 x 192, so edges of
    // tiles fall between pixels, where gaps would appear.
    for (auto [width, height] : {std::pair{240, 160}, std::pair{250, 175}, std::pair{341, 192}}) {
        Open(width, height);
        // Tiles have their centres at multiples of 64, so they cover x -96 to 608 and y -96 to
        // 416. The widest view, at zoom 0.5 and moved by 31.99, reaches about 512 and 362 and
        // still sees only tiles.
        for (int column = -1; column < 10; ++column) {
            for (int row = -1; row < 7; ++row) {
                auto tile = Make<KitSprite>(column * 64.0f, row * 64.0f, 99);
                tile->SetSprite(Resources::Load<SpriteAsset>("pictures/pixel"));
                tile->gameObject->transform.SetLocalScale({64, 64, 1});
            }
        }
        for (float zoom : {1.0f, 0.75f, 0.5f}) {
            camera->SetZoom(zoom);
            for (float step : {0.0f, 0.3f, 0.5f, 7.77f, 31.99f}) {
                camera->gameObject->transform.SetPosition({step, step * 1.3f, -500});
                PixelImage picture = Drawing::Snapshot();
                // Only the part of the window that belongs to the game is searched, as the bars
                // beside it are black anyway.
                Rect seen = Screen::Picture();
                int dark = 0;
                for (int y = 0; y < static_cast<int>(seen.height); ++y) {
                    for (int x = 0; x < static_cast<int>(seen.width); ++x) {
                        const std::uint8_t* pixel =
                            picture.At(x + static_cast<int>(seen.x), y + static_cast<int>(seen.y));
                        // The tiles are white. Even a slightly darker pixel counts, because a gap
                        // can also show as a blend with the background.
                        if (pixel[0] < 250) ++dark;
                    }
                }
                EXPECT_EQ(dark, 0) << width << " wide, zoom " << zoom << ", moved by " << step;
            }
        }
    }
}

TEST_F(DrawingTest, ATextureRepeatsFromTheLowerLeftCorner) {
    Texture2D texture(2, 2);
    texture.SetPixel(0, 0, Red);
    texture.SetPixel(1, 0, Green);
    texture.SetPixel(0, 1, Blue);
    texture.SetPixel(1, 1, Yellow);
    auto quad = Quad(100, 100, 0, 100, 60, Color::White);
    quad->SetTexture(&texture);
    // Without this, neighbouring colours would blend and many places would be "mixed".
    quad->SetPointFilter(true);
    EXPECT_EQ(At(110, 110), "black"); // needs Apply() first
    texture.Apply();

    // 100 x 60 pixels hold 2.5 x 1.5 repetitions, so each of the texture's pixels covers 20 x 20.
    // At x 85 the third repetition is 5 pixels in, which is red again.
    quad->SetRepeat({2.5f, 1.5f}); // 40 pixels for each repetition
    struct {
        int x, y;
        const char* color;
    } cases[] = {{5, 5, "red"},  {25, 5, "green"}, {45, 5, "red"},    {65, 5, "green"},
                 {85, 5, "red"}, {99, 5, "red"},   {5, 25, "blue"},   {25, 25, "yellow"},
                 {5, 45, "red"}, {85, 45, "red"},  {101, 5, "black"}, {5, 61, "black"}};
    for (const auto& expected : cases) {
        EXPECT_EQ(At(100 + expected.x, 100 + expected.y), expected.color) << expected.x << " " << expected.y;
    }
    // The camera moves, so that only a part of the picture is in view.
    camera->gameObject->transform.SetPosition({150, 130, -500});
    // The place 15, 15 on the screen is 165, 145 in the world and 65, 45 inside the quad. Less one
    // repetition of 40 that is 25, 5, which is green.
    EXPECT_EQ(At(15, 15), "green");
    EXPECT_EQ(At(40, 20), "red");
}

// The value of a throw is read from the axis that points away from the player. The player must see the
// picture of that value.
TEST_F(DrawingTest, ADieShowsTheFaceOfItsValue) {
    const char* names[] = {"red", "green", "blue", "yellow", "pink", "cyan"};
    const Color colors[] = {Red, Green, Blue, Yellow, {1, 0, 1, 1}, {0, 1, 1, 1}};
    Texture2D texture(48, 32);
    for (int x = 0; x < 48; ++x) {
        // The texture holds six fields of 16 x 16 pixels. The upper row has the colours 0 to 2 and
        // the lower row 3 to 5, so x 20, y 5 gives 1 + 3 = 4, pink.
        for (int y = 0; y < 32; ++y) texture.SetPixel(x, y, colors[x / 16 + (y < 16 ? 3 : 0)]);
    }
    texture.Apply();
    auto die = Make<Renderer>(100, 100, 0);
    die->shape = Renderer::Shape::Cube;
    die->SetTexture(&texture);
    Transform& transform = die->gameObject->transform;
    transform.SetLocalScale({50, 50, 50});
    std::set<int> seen;
    for (Vector3 angles : {Vector3{0, 0, 0}, {90, 0, 0}, {-90, 0, 0}, {0, 90, 0}, {0, -90, 0}, {180, 0, 0}}) {
        transform.SetLocalRotation(Quaternion::Euler(angles));
        // The order is that of the names: if Up() points away, the value is 0 and the face in view
        // must be red. Changing one list without the other breaks the test.
        Vector3 axes[] = {transform.Up(),     -transform.Up(),     transform.Right(),
                          -transform.Right(), transform.Forward(), -transform.Forward()};
        int value = 0;
        for (int i = 1; i < 6; ++i) {
            // The camera looks towards larger z, so the axis with the largest z points away from
            // the player.
            if (axes[i].z > axes[value].z) value = i;
        }
        seen.insert(value);
        EXPECT_EQ(At(100, 100), names[value]) << value;
        EXPECT_EQ(At(70, 100), "black");
    }
    // Makes sure that the six rotations have shown six different faces, so that none was left
    // untested.
    EXPECT_EQ(seen.size(), 6u);
    die->SetEnabled(false);
    EXPECT_EQ(At(100, 100), "black");
}

TEST_F(DrawingTest, ALabelChangesOnlyWhenItIsCommitted) {
    auto label = Make<KitTextLabel>(200, 200, 0);
    // Counts pixels of one pure colour. Blended pixels at the edges of letters are not counted,
    // which is why the later comparison allows a difference of 8.
    auto count = [](const std::string& color) {
        PixelImage picture = Drawing::Snapshot();
        int found = 0;
        for (int y = 0; y < picture.height; ++y) {
            for (int x = 0; x < picture.width; ++x) found += NameOf(picture.At(x, y)) == color;
        }
        return found;
    };
    label->SetText("HHHH");
    EXPECT_EQ(count("white"), 0);
    label->Commit();
    int four = count("white");
    EXPECT_GT(four, 50);
    label->SetText("HH");
    label->SetColor(Red);
    // The old letters stay in the old colour until Commit(), although GetText() already returns
    // the new text.
    EXPECT_EQ(count("white"), four);
    EXPECT_EQ(label->GetText(), "HH");
    label->Commit();
    EXPECT_EQ(count("white"), 0);
    EXPECT_NEAR(count("red"), four / 2, 8);
}

TEST_F(DrawingTest, TextOfAnEnlargedObjectIsSharp) {
    auto label = Make<KitTextLabel>(200, 200, 0);
    label->SetText("Press");
    label->SetSize(22);
    label->Commit();
    const PixelImage sharp = Drawing::Snapshot();
    label->SetSize(20);
    label->Commit();
    label->gameObject->transform.SetLocalScale({1.1f, 1.1f, 1});
    // Size 20 scaled by 1.1 must look like size 22. The two lines depend on their order: the first
    // picture after the change still has stretched letters, and only the next one has letters
    // drawn for the new size.
    EXPECT_NE(Drawing::Snapshot().pixels, sharp.pixels) << "while it grows, letters are stretched";
    EXPECT_EQ(Drawing::Snapshot().pixels, sharp.pixels);
}

TEST_F(DrawingTest, TextsAreBrokenIntoLines) {
    auto lines = [](const std::string& text, float wrap) {
        // A line of size 20 is 25 high, so a height of 50 means two lines.
        return static_cast<int>(std::lround(KitTextLabel::Measure(text, 20, wrap).y / 25));
    };
    struct {
        const char* text;
        float wrap;
        int lines;
    } cases[] = {{"", 0, 1},        {"one", 0, 1},       {"one\ntwo", 0, 2},       {"one\n\ntwo\n", 0, 4},
                 {"one two", 0, 1}, {"one two", 50, 2},  {"one two   ", 300, 1},   {"wwwwwwwwww", 50, 4},
                 {"a b c", 1, 3},   {"漢字漢字", 45, 2}, {"one\xff\xc3 two", 0, 1}};
    // The cases cover the edges: an empty text is one line, a line break at the end opens another,
    // and spaces at the end don't. A word wider than the limit is broken inside, and at a limit of
    // 1 each line still takes one letter. Bytes that are not valid UTF-8 must not break the line.
    for (const auto& expected : cases) {
        EXPECT_EQ(lines(expected.text, expected.wrap), expected.lines) << expected.text;
    }
    float width = KitTextLabel::Measure("The hero walks along the covered board and finds a key", 20, 130).x;
    EXPECT_LE(width, 130);
    // The result is the width of the longest line, not the limit. It must come near the limit, or
    // lines would be broken too early.
    EXPECT_GT(width, 90);

    // Texts of other players can be very long.
    const auto begin = std::chrono::steady_clock::now();
    // More than 1000 lines mean fewer than 60 letters in each. The time limit catches a way of
    // breaking lines that measures the rest of the text again for each line.
    EXPECT_GT(lines(std::string(60000, 'w'), 300), 1000);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(5));
}

TEST_F(DrawingTest, ASpriteIsChosenByNumberOrName) {
    auto sprite = Make<KitSprite>(100, 100, 0);
    sprite->SetSpriteAndCollection("digits", "digit-3");
    auto collection = Resources::Load<SpriteCollection>("digits");
    EXPECT_EQ(sprite->SpriteId(), collection->Id("digit-3"));
    EXPECT_EQ(sprite->GetSpriteIdByName("no such name"), 0);
    // A negative number is ignored and the sprite stays as it is.
    sprite->SetSpriteId(-1);
    EXPECT_EQ(sprite->SpriteId(), collection->Id("digit-3"));
    sprite->SetSpriteId(52);
    EXPECT_EQ(sprite->SpriteId(), 52);

    Log::SetQuiet(true);
    sprite->SetSpriteAndCollection("items", "no such name");
    sprite->SetSpriteAndCollection("no such collection", "digit-3");
    Log::SetQuiet(false);
    // One for each of the two calls above that can't find their picture. Both must leave the
    // sprite at 52.
    expectedFailures = 2;
    EXPECT_EQ(sprite->SpriteId(), 52);
    EXPECT_EQ(Resources::Load<SpriteAsset>("digits/52")->id, 52);
    // A path may end in a number or a name. One that is unknown gives null instead of another
    // picture.
    EXPECT_EQ(Resources::Load<SpriteAsset>("digits/nothing"), nullptr);
}

TEST_F(DrawingTest, AClipChangesThePictureInGameTime) {
    auto sprite = Make<KitSprite>(100, 100, 0);
    auto animator = sprite->gameObject->AddComponent<KitSpriteAnimator>();
    auto shown = [&] { return sprite->sprite->collection->NameOf(sprite->SpriteId()); };
    animator->PlayClip("alert"); // 4 pictures a second
    EXPECT_EQ(shown(), "alert-1");
    // At 4 pictures a second each stays for 15 frames. Frame 16 shows the second one and frame 31
    // the first again, as the clip has two and repeats.
    RunFrames(16);
    EXPECT_EQ(shown(), "alert-2");
    RunFrames(15);
    EXPECT_EQ(shown(), "alert-1");
    animator->PlayClip("chase");
    EXPECT_EQ(shown(), "chase-1");

    Log::SetQuiet(true);
    // An unknown name must not stop or blank what is shown.
    animator->PlayClip("no such clip");
    Log::SetQuiet(false);
    expectedFailures = 1;
    RunFrames(60);
    EXPECT_EQ(shown(), "chase-1");
}

TEST_F(DrawingTest, ImpossibleSizesAndColoursDoNoHarm) {
    auto gauge = Make<KitSprite>(100, 100, 0);
    gauge->SetSprite(Resources::Load<SpriteAsset>("pictures/pixel"));
    gauge->SetScale({50, 50, 1});
    EXPECT_EQ(At(100, 100), "white");
    // The products are 0, not a number and infinite. Each must draw nothing rather than fill the
    // screen or fail.
    for (float share : {0.0f, std::nanf(""), std::numeric_limits<float>::infinity()}) {
        gauge->SetScale({50 * share, 50, 1});
        EXPECT_EQ(At(100, 100), "black") << share;
    }
    // A negative width mirrors the picture and leaves it visible. A negative alpha counts as
    // transparent.
    gauge->SetScale({-50, 50, 1});
    EXPECT_EQ(At(100, 100), "white");
    gauge->SetColor({1, 1, 1, -0.2f});
    EXPECT_EQ(At(100, 100), "black");
}

TEST_F(DrawingTest, AListIsCutAtItsEdge) {
    auto clip = Make<ClipArea>(100, 100, 0);
    // The area is relative to the object at 100, 100, so it shows x 100 to 200 and y 50 to 100.
    clip->area = {0, -50, 100, 50};
    auto row = Quad(90, 40, 0, 200, 200, Red);
    EXPECT_EQ(At(95, 80), "red");
    // The row keeps its place in the world and still covers x 90 to 290. Only what lies outside
    // the area is cut off, and only because the row is now below the ClipArea.
    row->gameObject->transform.SetParent(Ref<GameObject>(clip->gameObject));
    EXPECT_EQ(At(95, 80), "black");
    EXPECT_EQ(At(105, 80), "red");
    EXPECT_EQ(At(105, 105), "black");
    EXPECT_EQ(At(205, 80), "black");
}

TEST_F(DrawingTest, AWindowOfAnotherShapeHasBars) {
    Open(1920, 1000); // the game gets 1500 x 1000 of these
    Quad(0, 0, 0, 960, 640, Red);
    // The height decides the scale: 1000 / 640 = 1.5625, which makes the game 960 * 1.5625 = 1500
    // wide. Bars of (1920 - 1500) / 2 = 210 remain at each side, so the picture reaches from x 210
    // to 1710.
    EXPECT_EQ(At(208, 500), "black");
    EXPECT_EQ(At(212, 2), "red");
    EXPECT_EQ(At(1707, 998), "red");
    EXPECT_EQ(At(1712, 500), "black");
    // Places in the window count from the top and those in the game from the bottom, so y 1000
    // becomes 0.
    EXPECT_EQ(Screen::FromWindow(210, 1000), (Vector2{0, 0}));
    EXPECT_EQ(Screen::FromWindow(1710, 0), (Vector2{960, 640}));
}

// Draws through a graphics device. A device made by software takes the place of a real one.
TEST_F(DrawingTest, ANewDeviceShowsTheSamePicture) {
    Texture2D texture(8, 8);
    texture.Fill(Green);
    texture.Apply();
    // A texture, a sprite and a text are drawn, as each gets its picture in its own way.
    Quad(0, 0, 0, 50, 50, Color::White)->SetTexture(&texture);
    Make<KitSprite>(100, 100, 0)->SetSpriteAndCollection("items", "key-1");
    auto label = Make<KitTextLabel>(200, 100, 0);
    label->SetText("Hello");
    label->Commit();
    PixelImage expected = Drawing::Snapshot();
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormat(0, expected.width, expected.height, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_Renderer* next =
        SDL_CreateSoftwareRenderer(surface); // can't use textures that were made for the first one
    for (SDL_Renderer* device : {Drawing::Device(), next}) {
        // Must come before anything is painted for this device, since textures of SDL belong to
        // the renderer that made them.
        ScreenImage::UseDevice(device);
        SDL_SetRenderDrawColor(device, 0, 0, 0, 255);
        SDL_RenderClear(device);
        Painter painter;
        painter.Look(*camera);
        painter.Show(device);
        PixelImage shown(expected.width, expected.height);
        // Reads the pixels in the byte order of PixelImage, four bytes each, so that both can be
        // compared byte by byte.
        SDL_RenderReadPixels(device, nullptr, SDL_PIXELFORMAT_RGBA32, shown.pixels.data(), shown.width * 4);
        int different = 0;
        for (std::size_t i = 0; i < shown.pixels.size(); ++i) {
            // Devices may round differently when they blend, so each byte may differ by up to 3.
            if (std::abs(shown.pixels[i] - expected.pixels[i]) > 3) ++different;
        }
        EXPECT_EQ(different, 0);
    }
    // Lets go of the device before it is destroyed. The renderer must go before the surface that
    // it draws on.
    ScreenImage::UseDevice(nullptr);
    SDL_DestroyRenderer(next);
    SDL_FreeSurface(surface);
}

// Without a device only changed parts of the screen are drawn again. Whatever moves, turns, fades or opens,
// the result must be the same as drawing everything.
TEST_F(DrawingTest, DrawingOnlyChangedPartsGivesTheWholePicture) {
    constexpr int width = 300, height = 200;
    Open(width, height);
    RandomSource random(3);
    Texture2D texture(16, 16);
    std::vector<Ref<Renderer>> quads;
    for (int i = 0; i < 60; ++i) {
        quads.push_back(Quad(random.Range(-50.0f, 900.0f), random.Range(-50.0f, 600.0f),
                             random.Range(0.0f, 9.0f), random.Range(5.0f, 200.0f), random.Range(5.0f, 200.0f),
                             {random.Range(0.0f, 1.0f), 1, 1, random.Range(0.3f, 1.2f)}));
        if (i % 3 == 0) quads.back()->SetTexture(&texture);
    }
    const std::string file = testing::TempDir() + "parts.png";
    const auto picture = [&](int dialogs) {
        // Asked for before the frame begins. The file is written while the frame is drawn, so it
        // can be read only after End().
        Drawing::SaveScreenshot(file);
        Drawing::Begin();
        for (int i = 0; i < dialogs; ++i) {
            const auto place = static_cast<float>(i * 60);
            Gui::Window window({100 + place, 100 + place, 200, 150}, "Dialog");
        }
        Gui::Draw();
        Drawing::End();
        return PixelImage::FromPng(Files::Read(file));
    };
    picture(2); // letters appear only in the second frame
    for (int round = 0; round < 48; ++round) {
        Transform& moved = quads[static_cast<std::size_t>(random.Below(60))]->gameObject->transform;
        // The changes follow different rhythms, so that they meet in changing combinations.
        // Position and scale change every third round, the rotation every fourth, and the texture,
        // which a third of the quads share, every fifth.
        if (round % 3 == 0) moved.SetPosition({random.Range(0.0f, 900.0f), random.Range(0.0f, 600.0f), 5});
        if (round % 3 == 1) moved.SetLocalScale({random.Range(5.0f, 300.0f), 40, 1});
        if (round % 4 == 2) moved.SetRotation(Quaternion::Euler(0, 0, random.Range(0.0f, 360.0f)));
        if (round % 5 == 3) {
            texture.Fill({random.Range(0.0f, 1.0f), 0, 1, 1});
            texture.Apply();
        }
        // Rounds 0 to 4 have no dialog, 5 to 9 one and 10 to 14 two, so dialogs open and close
        // over the moving quads.
        const int dialogs = round / 5 % 3;
        const PixelImage parts = picture(dialogs);
        // Compares only every fourth round, as the comparison draws everything anew. In between,
        // mistakes of partial drawing can pile up and become visible.
        if (round % 4 != 0) continue;
        // Forgets the earlier picture, so the next one is drawn completely. The fixture's Open()
        // would not do, because it also clears the world.
        Drawing::OpenWithoutWindow(width, height);
        ASSERT_TRUE(picture(dialogs).pixels == parts.pixels) << "round " << round;
    }
    Gui::Reset();
}

TEST_F(DrawingTest, TextOnDialogsIsReadableEvenWhenDisabled) {
    constexpr Rect label = {20, 60, 140, 24}, button = {20, 100, 140, 42}, chosen = {20, 150, 140, 42};
    const std::string file = testing::TempDir() + "dialog.png";
    for (const bool disabled : {false, true}) {
        for (int frame = 0; frame < 3; ++frame) { // bold letters appear only in the second frame
            Drawing::SaveScreenshot(file);
            Drawing::Begin();
            {
                // The window and the disabled state end with this block. Both must be closed
                // before Gui::Draw().
                Gui::Window window({0, 0, 400, 400}, "");
                Gui::Disabled some(disabled);
                Gui::Label(label, "    Name");
                Gui::Button(button, "Close");
                if (!disabled) Gui::Tab(chosen, "Chosen", true);
            }
            Gui::Draw();
            Drawing::End();
        }
        const PixelImage picture = PixelImage::FromPng(Files::Read(file));
        for (const Rect& place : {label, button, chosen}) {
            // The chosen tab is drawn only while the controls are enabled, so there is nothing to
            // measure in the other run.
            if (disabled && place.y == chosen.y) continue;
            const int left = static_cast<int>(place.x) + 12, top = static_cast<int>(place.y) + 12;
            // 1 is the contrast of two equal colours, the lowest there is. The best pixel counts,
            // as the edges of letters are paler than their middle.
            float best = 1;
            // The background is taken from the first column of the same row, so a shade that
            // changes from top to bottom doesn't count as contrast. Letters must not reach that
            // column.
            for (int y = top; y < top + 10; ++y) {
                for (int x = left; x < left + 110; ++x)
                    best = std::max(best, Contrast(ColorOf(picture.At(x, y)), ColorOf(picture.At(left, y))));
            }
            EXPECT_GE(best, 4.5f) << place.y << (disabled ? ", disabled" : "");
        }
    }
    Gui::Reset();
}

// Some systems let the player make a window this small.
TEST_F(DrawingTest, ATinyWindowCanShowADialog) {
    // At 28 pixels for a width of 960 the dialog is about 10 pixels wide, and less in the others.
    // There is nothing to compare: the test passes if sizes near zero don't end the program.
    for (auto [width, height] : {std::pair{28, 19}, std::pair{3, 2}, std::pair{1, 1}}) {
        Open(width, height);
        for (int frame = 0; frame < 3; ++frame) {
            Drawing::SaveScreenshot(testing::TempDir() + "small.png");
            Drawing::Begin();
            {
                Gui::Window window({180, 120, 330, 380}, "Find a board");
                Gui::Button({214, 334, 96, 28}, "Close");
            }
            Gui::Draw();
            Drawing::End();
        }
    }
    Gui::Reset();
}

TEST_F(DrawingTest, APictureIsTheSameAfterSavingAndLoading) {
    PixelImage image(7, 5);
    // The product wraps round in a byte, so i = 7 gives 259 - 256 = 3. The alpha bytes vary too
    // and must survive the saving.
    for (std::size_t i = 0; i < image.pixels.size(); ++i) image.pixels[i] = static_cast<std::uint8_t>(i * 37);
    std::string bytes = image.ToPng();
    PixelImage again = PixelImage::FromPng(bytes);
    EXPECT_EQ(again.width, 7);
    EXPECT_EQ(again.pixels, image.pixels);
    // Empty bytes give an empty picture instead of an exception.
    EXPECT_EQ(PixelImage::FromPng("").width, 0);
}

// Objects of all sizes move, hide, turn and disappear at random. The index must find the same ones as a
// search through all objects.
TEST_F(DrawingTest, TheIndexFindsExactlyWhatIsInView) {
    RandomSource random(7);
    std::vector<Ref<Renderer>> all;
    auto place = [&](Renderer& quad) {
        Transform& transform = quad.gameObject->transform;
        // One in five may be up to 2000 wide or high, the others up to 100, so that the index has
        // to deal with very different sizes at once.
        float size = random.Below(5) == 0 ? 2000 : 100;
        transform.SetLocalScale({random.Range(1.0f, size), random.Range(1.0f, size), 1});
        transform.SetPosition({random.Range(-3000.0f, 3000.0f), random.Range(-3000.0f, 3000.0f),
                               static_cast<float>(random.Below(3))});
    };
    for (int round = 0; round < 300; ++round) {
        for (int i = 0; i < 10; ++i) {
            all.push_back(Make<Renderer>(0, 0, 0));
            place(*all.back());
        }
        for (int i = 0; i < 20; ++i) {
            Ref<Renderer> one = all[static_cast<std::size_t>(random.Below(static_cast<int>(all.size())))];
            // Destroyed objects keep their place in the list as an empty Ref, so a number may lead
            // to one.
            if (!one) continue;
            // 0 hides or shows, 1 destroys, and 2 and 3 both move, which makes moving twice as
            // likely.
            int what = random.Below(4);
            if (what == 0)
                one->gameObject->SetActive(!one->gameObject->IsActive());
            else if (what == 1)
                DestroyNow(Ref<GameObject>(one->gameObject));
            else
                place(*one);
        }
        Rect view = {random.Range(-3000.0f, 2000.0f), random.Range(-3000.0f, 2000.0f),
                     random.Range(10.0f, 2000.0f), random.Range(10.0f, 2000.0f)};
        std::set<const Drawn*> expected, found;
        for (const auto& one : all) {
            if (!one || !one->gameObject->IsActive()) continue;
            Vector3 position = one->gameObject->transform.Position(),
                    scale = one->gameObject->transform.Scale();
            // Two rectangles overlap if their centres are closer than half the sum of their sizes,
            // on both axes. An object 100 wide at 0 and a view from 40 to 140 are 90 apart, less
            // than 100, so it is in view.
            if (std::abs(position.x - view.x - view.width / 2) < (scale.x + view.width) / 2 &&
                std::abs(position.y - view.y - view.height / 2) < (scale.y + view.height) / 2) {
                expected.insert(one.Try());
            }
        }
        // Starts at infinity so that the first object passes. After that no object may be deeper
        // than the one before it, as drawing goes from back to front.
        float depth = std::numeric_limits<float>::infinity();
        for (const auto& [key, drawn] : DrawnIndex::Get().Find(view, 1)) {
            found.insert(drawn);
            EXPECT_LE(drawn->gameObject->transform.Position().z, depth);
            depth = drawn->gameObject->transform.Position().z;
        }
        ASSERT_EQ(found, expected) << "round " << round;
    }
}

} // namespace
