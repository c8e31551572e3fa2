#include "screens/online/shared_board.h"

#include "data/levels/campaign_text.h"
#include "data/levels/separators.h"
#include "data/levels/text_rules.h"
#include "data/state/cell.h"
#include "data/state/kinds.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/fitting_text.h"
#include "ui/scene_parts.h"

COMPONENT(SharedBoardView)
    .field("pictureWidth", &SharedBoardView::pictureWidth)
    .field("titleWidth", &SharedBoardView::titleWidth)
    .field("noteHeight", &SharedBoardView::noteHeight)
    .field("small", &SharedBoardView::small);

namespace {

constexpr int pictureSize = 64;

constexpr Color Rgb(unsigned code) {
    const auto part = [&](int shift) { return static_cast<float>(code >> shift & 0xFF) / 255; };
    return {part(16), part(8), part(0), 1};
}

// Colours of the five worlds, as on the board itself. Boards are light or dark.
struct GroundColors {
    Color floor, darkFloor, wall, barrier, darkBarrier;
};
constexpr GroundColors grounds[] = {
    {Rgb(0xB9D889), Rgb(0x9CC488), Rgb(0x96644A), Rgb(0x565F70), Rgb(0x2C5349)},
    {Rgb(0xECD096), Rgb(0xDEB487), Rgb(0x9C4F40), Rgb(0x75483F), Rgb(0x546A45)},
    {Rgb(0xCCE0E0), Rgb(0xAACAD8), Rgb(0x5D539C), Rgb(0x566490), Rgb(0x34667C)},
    {Rgb(0xE5B19D), Rgb(0xCC9A96), Rgb(0x49304A), Rgb(0x382D45), Rgb(0x66303A)},
    {Rgb(0xCCBDE0), Rgb(0xB4A5D2), Rgb(0x447A8A), Rgb(0x2B294C), Rgb(0x2B294C)},
};
constexpr Color water = Rgb(0x4AA8EA), fire = Rgb(0xF58B3C);
constexpr Color book = Rgb(0x9B64DD), coins = Rgb(0xF9C440), monster = Rgb(0xE02438), item = Rgb(0x2F63D0),
                hero = Rgb(0x0F8F35);

Color ColorOf(const LevelTextRecord& level, const LevelTextRecord::Cell& cell) {
    const GroundColors& ground = grounds[std::clamp(level.world, 1, 5) - 1];
    const bool dark = level.tileVariant == TileVariantB;
    if (cell.solid) return ground.wall;
    if (cell.terrain == Terrains::Barrier) return dark ? ground.darkBarrier : ground.barrier;
    const Piece& piece = cell.piece;
    if (piece.IsMonster()) return monster;
    if (piece.IsHero()) return hero;
    if (piece.IsItem())
        return piece.kind == ItemKinds::Ability ? book : piece.kind == ItemKinds::Coins ? coins : item;
    if (cell.terrain == Terrains::Water) return water;
    if (cell.terrain == Terrains::BurningGround) return fire;
    return dark ? ground.darkFloor : ground.floor;
}

const LevelTextRecord::Cell& CellOf(const LevelTextRecord& level, int column, int row) {
    return level.cells[static_cast<std::size_t>(row * level.columns + column)];
}

} // namespace

bool BoardTags::Toggle(int tag) {
    if (tag == first)
        first = std::exchange(second, 0);
    else if (tag == second)
        second = 0;
    else if (second != 0)
        return false;
    else
        (first == 0 ? first : second) = tag;
    return true;
}

std::shared_ptr<Texture2D> PaintBoard(const LevelTextRecord& level) {
    auto picture = std::make_shared<Texture2D>(pictureSize, pictureSize);
    const int left = (pictureSize - level.columns) / 2, bottom = (pictureSize - level.rows) / 2;
    for (int row = 0; row < level.rows; ++row) {
        for (int column = 0; column < level.columns; ++column)
            picture->SetPixel(left + column, bottom + row, ColorOf(level, CellOf(level, column, row)));
    }
    picture->Apply();
    return picture;
}

std::shared_ptr<Texture2D> PaintLargeBoard(const LevelTextRecord& level) {
    const int size = 240 / level.columns;
    auto picture = std::make_shared<Texture2D>(size * level.columns, size * level.rows);
    for (int y = 0; y < picture->Height(); ++y) {
        for (int x = 0; x < picture->Width(); ++x)
            picture->SetPixel(x, y, ColorOf(level, CellOf(level, x / size, y / size)));
    }
    picture->Apply();
    return picture;
}

static SharedBoard ReadBoard(const BoardEntry& entry, const std::string& text) {
    const LevelTextRecord level = ReadForeignLevel(text);
    return SharedBoard{.entry = entry,
                       .text = text,
                       .title = TextRules::OneLine(level.title, 60),
                       .note = TextRules::OneLine(level.note, 260),
                       .author = TextRules::OneLine(level.author, 40),
                       .size = level.sizeCode,
                       .world = level.world,
                       .kind = level.modeIndex == 1 ? 1 : 0,
                       .picture = PaintBoard(level)};
}

// A campaign is shown by its first board.
static SharedBoard ReadCampaign(const BoardEntry& entry, const std::string& text) {
    const CampaignTextRecord campaign = ReadCampaignText(text);
    if (TextRules::IsBlank(campaign.title)) throw BadLevelText("it has no title"); // its name when saved
    SharedBoard shared = ReadBoard(entry, campaign.levels[0]);
    shared.text = text;
    shared.title = TextRules::OneLine(campaign.title, 60);
    const std::string intro = Replaced(campaign.intro, std::string(1, Separators::Pair), " ");
    shared.note = TextRules::OneLine(campaign.note.empty() ? intro : campaign.note, 260);
    shared.kind = campaignKind;
    return shared;
}

std::optional<SharedBoard> ReadShared(const BoardEntry& entry, const std::string& text) try {
    const bool isCampaign = text.find(Separators::CampaignField) != std::string::npos;
    return isCampaign ? ReadCampaign(entry, text) : ReadBoard(entry, text);
} catch (const BadLevelText& failure) {
    Log::Information(std::string("a board of another player is damaged: ") + failure.what());
    return {};
}

// ---- on the screen ----

void SharedBoardView::Show(const SharedBoard& board) {
    const std::string prefix = small ? "online/row-" : "online/";
    const auto tag = [&](int number) {
        return number == 0 ? "online/tag-none" : prefix + "tag-" + ToText(number);
    };
    picture = board.picture;
    ShowPicture(board.size);
    ShowIcon("Size", prefix + "size-" + ToText(board.size));
    ShowIcon("World", prefix + "world-" + ToText(std::min(board.world, 4)));
    ShowIcon("Kind", prefix + "mode-" + ToText(board.kind == campaignKind ? 4 : board.kind + 1));
    ShowIcon("Tag1", tag(board.entry.tags.first));
    ShowIcon("Tag2", tag(board.entry.tags.second));
    for (int star = 1; star <= 5; ++star) {
        ShowIcon("Star" + ToText(star), prefix + (star <= board.entry.stars ? "star-lit" : "star-unlit"));
    }
    if (const Ref<GameObject> title = gameObject->transform.FindChild("Title"))
        (small ? WriteCut : WriteWithin)(titleWidth, title->GetComponent<KitTextLabel>(), board.title);
    if (const Ref<GameObject> note = gameObject->transform.FindChild("Note")) {
        if (noteWidth == 0) noteWidth = note->GetComponent<KitTextLabel>()->wrap;
        WriteInside({noteWidth, noteHeight}, note->GetComponent<KitTextLabel>(), board.note);
    }
    WriteTo("Author", "by " + board.author);
    WriteTo("Ratings", board.entry.ratings == 1 ? "1 rating" : ToText(board.entry.ratings) + " ratings");
    // Codes are only for the board editor, which can't open campaigns.
    const bool hasCode = board.kind != campaignKind;
    WriteTo("CodeWord", hasCode ? "Editor code" : "");
    WriteTo("Code", hasCode ? board.entry.id : "");
}

void SharedBoardView::ShowPicture(int size) {
    const Ref<GameObject> quad = gameObject->transform.FindChild("Picture");
    if (!quad) return;
    const float side = pictureWidth * pictureSize / static_cast<float>(FindBoardSize(size)->columns);
    quad->transform.SetLocalScale({side, side, 1});
    const Ref<Renderer> renderer = quad->GetComponent<Renderer>();
    renderer->SetTexture(picture.get());
    renderer->SetPointFilter(true);
}

void SharedBoardView::ShowIcon(const std::string& part, const std::string& picture) {
    if (const Ref<GameObject> icon = gameObject->transform.FindChild(part))
        icon->GetComponent<KitSprite>()->SetSprite(Resources::Load<SpriteAsset>(picture));
}

void SharedBoardView::WriteTo(const std::string& part, const std::string& text) {
    if (const Ref<GameObject> label = gameObject->transform.FindChild(part))
        Write(label->GetComponent<KitTextLabel>(), text);
}
