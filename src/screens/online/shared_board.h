// A board or campaign of another player as the screens show it: the values of its row in the list and of its
// text.
#pragma once

#include "data/levels/foreign_level.h"
#include "engine/drawing/texture.h"
#include "engine/objects/component.h"

// Up to two of the nine tags that boards can have, in the order in which they were chosen; 0: none.
struct BoardTags {
    int first = 0, second = 0;

    bool Has(int tag) const { return tag == first || tag == second; }
    bool Toggle(int tag); // false: two other tags are already chosen
};

// A board in the list of the service.
struct BoardEntry {
    std::string id;
    int stars = 0;       // that most players gave, 1 to 5
    BoardTags tags = {}; // that most players chose
    int ratings = 0;
};

// Kinds of boards: 0 of the puzzle board, 1 of the journey.
inline constexpr int campaignKind = 2;

struct SharedBoard {
    BoardEntry entry;
    std::string text, title, note, author;
    int size = 1, world = 1;
    int kind = 0;
    std::shared_ptr<Texture2D> picture;
};

// Reads a board or a campaign. Nothing if the text is invalid; it comes from other players.
std::optional<SharedBoard> ReadShared(const BoardEntry& entry, const std::string& text);

// 64 x 64, one pixel per cell; the board is in the middle.
std::shared_ptr<Texture2D> PaintBoard(const LevelTextRecord& level);
// Only the board, up to 240 pixels wide.
std::shared_ptr<Texture2D> PaintLargeBoard(const LevelTextRecord& level);

// Shows a board in those children that its object has: Picture (a quad), Title, Note, Author, Ratings, Code
// (labels), Size, World, Kind, Tag1, Tag2, Star1 to Star5 (pictures).
class SharedBoardView : public Component {
public:
    // Set by scenes.
    float pictureWidth = 80, titleWidth = 200;
    float noteHeight = 96; // a longer note gets smaller letters
    bool small = false;    // smaller icons, for rows of a list

    void Show(const SharedBoard& board);

private:
    void ShowPicture(int size);
    void ShowIcon(const std::string& part, const std::string& picture);
    void WriteTo(const std::string& part, const std::string& text);

    std::shared_ptr<Texture2D> picture;
    float noteWidth = 0; // as the scene has it
};
