#include "level_drawing.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/levels/separators.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "rules/hero/prices.h"

#include <algorithm>

namespace {

struct CellSign {
    const char *sign, *cell, *meaning;
};
constexpr CellSign signsOfCells[] = {
    {"..", "-", "floor"},
    {"##", "-", "wall, can be broken"},
    {"==", "tile_1", "barrier, stands for ever"},
    {"~~", "-", "water, puts fire out"},
    {"**", "tile_2", "burning ground"},
    {"@@", "player", "the hero"},
    {"bk", "item_0", "book: the next skill"},
    {"hp", "item_1", "healing potion"},
    {"ep", "item_2", "energy potion"},
    {"at", "item_3", "attack + 10 %"},
    {"de", "item_4", "defence + 10 %"},
    {"co", "item_5", "coins"},
    {"SK", "item_6", "school of skills"},
    {"SH", "item_7", "shop"},
    {"cu", "item_8", "trap: curse"},
    {"sp", "item_9", "trap: spikes"},
    {"po", "item_10", "trap: poison"},
    {"D1", "item_11", "door, round key"},
    {"k1", "item_12", "its key"},
    {"D2", "item_13", "door, triangular key"},
    {"k2", "item_14", "its key"},
    {"D3", "item_15", "door, square key"},
    {"k3", "item_16", "its key"},
    {"p1", "item_17", "portal to p2"},
    {"p2", "item_18", "and back"},
    {"p3", "item_19", "portal to p4"},
    {"p4", "item_20", "and back"},
    {"p5", "item_21", "portal to p6"},
    {"p6", "item_22", "and back"},
    {"fs", "item_33", "catches fire when stepped on"},
};

// Objects with a text: their letter, their kind of item, and the beginning of the lines with the texts.
struct Records {
    char letter;
    int item;
    const char* name;
    OptionalTexts Level::*list;
};
constexpr Records records[] = {
    {'!', ItemKinds::Message, "sign", &Level::signs},
    {'g', ItemKinds::Giver, "giver", &Level::givers},
    {'f', ItemKinds::Friend, "friend", &Level::friends},
    {'m', ItemKinds::Merchant, "merchant", &Level::merchants},
    {'t', ItemKinds::Trader, "trader", &Level::traders},
    {'s', ItemKinds::Summoner, "summoner", &Level::summoners},
};

// Items whose number is given in a line of the drawing, such as "scroll 1: 16" for r1.
struct Finds {
    char letter;
    int item;
    const char* name;
};
constexpr Finds finds[] = {{'w', ItemKinds::Wearable, "wearable"},
                           {'q', ItemKinds::Flask, "flask"},
                           {'r', ItemKinds::Scroll, "scroll"}};

constexpr auto plainItems =
    std::count_if(std::begin(signsOfCells), std::end(signsOfCells),
                  [](const CellSign& known) { return std::string_view(known.cell).starts_with("item_"); });
static_assert(plainItems + std::size(records) + std::size(finds) + 1 == ItemKinds::Count,
              "each item has a sign, except the exit, which the game places");

// The level of a monster is one sign: 1 to 9, then a for 10 up to k for 20.
int LevelOf(char sign) {
    if (sign >= '1' && sign <= '9') return sign - '0';
    return sign >= 'a' && sign <= 'k' ? sign - 'a' + 10 : 0;
}

// The piece for a sign of the drawing. Nothing: the sign is unknown.
std::optional<Piece> PlainPieceOf(std::string_view sign) {
    for (const CellSign& known : signsOfCells) {
        if (sign == known.sign) return ReadPiece(known.cell);
    }
    const char first = sign[0], second = sign[1];
    if (first >= '0' && first <= '9' && LevelOf(second) > 0) {
        return Piece::OfMonster(first - '0', LevelOf(second));
    }
    if (first == '#' && LevelOf(second) > 0) return Piece::OfMonster(7, LevelOf(second));
    if (first == 'x' && LevelOf(second) > 0) return Piece::OfMonster(10, LevelOf(second));
    for (const Records& list : records) {
        if (first == list.letter && second >= '0' && second <= '9') {
            return Piece::OfItem(list.item, second == '0' ? 10 : second - '0');
        }
    }
    return std::nullopt;
}

std::string Trimmed(std::string_view text) {
    const std::size_t first = text.find_first_not_of(' ');
    if (first == std::string_view::npos) return "";
    return std::string(text.substr(first, text.find_last_not_of(' ') + 1 - first));
}

// Replaces names of prices by numbers, as in "the tent cures for {cure} points".
std::string WithPrices(std::string words) {
    constexpr std::pair<const char*, Ware> wares[] = {
        {"{gear}", Ware::Upgrade}, {"{skill}", Ware::FirstSkill}, {"{cure}", Ware::Cure}};
    for (const auto& [name, ware] : wares) words = Replaced(words, name, ToText(PriceOf(ware)));
    return words;
}

// Reads a line such as "giver 2: npc1
// ...". Fields are separated by bars; rewards are signs of the drawing.
bool OpenRecord(std::string_view name, const std::string& value) {
    for (const Records& list : records) {
        int number = 0;
        if (!name.starts_with(list.name) ||
            !TryParseInt(name.substr(std::string_view(list.name).size()), number))
            continue;
        std::string record;
        for (const std::string& part : Split(value, '|')) {
            const std::string field = Trimmed(part);
            int amount = 0; // a number is a price or a level, not the sign of a monster
            const bool isSign = list.item != 23 && field.size() == 2 && !TryParseInt(field, amount);
            const std::optional<Piece> piece = isSign ? PlainPieceOf(field) : std::nullopt;
            if (!record.empty()) record += Separators::Record;
            record += piece ? TextOf(*piece) : WithPrices(field);
        }
        (InPlay.level.*list.list)[number - 1] = record;
        return true;
    }
    return false;
}

// Lines that other functions read.
bool IsForOthers(std::string_view name) {
    for (const char* known :
         {"seed", "foes", "things", "loose foes", "loose things", "strength", "boss", "people"}) {
        if (name == known) return true;
    }
    return std::any_of(std::begin(finds), std::end(finds),
                       [&](const Finds& find) { return name.starts_with(find.name); });
}

} // namespace

std::string LevelDrawing::Line(const std::string& name) const {
    for (const std::string& line : about) {
        if (line.starts_with(name + ":")) return Trimmed(std::string_view(line).substr(name.size() + 1));
    }
    return "";
}

std::optional<Piece> LevelDrawing::PieceOf(std::string_view sign) const {
    for (const Finds& find : finds) {
        if (sign[0] != find.letter || sign[1] < '1' || sign[1] > '9') continue;
        const std::string number = Line(find.name + std::string(" ") + sign[1]);
        if (number.empty()) return std::nullopt;
        return Piece::OfItem(find.item, ParseInt(number));
    }
    return PlainPieceOf(sign);
}

std::size_t LevelDrawing::Place(GridPoint cell) const {
    return 2 * static_cast<std::size_t>((rows - cell.y) * columns + cell.x - 1);
}

std::string_view LevelDrawing::At(GridPoint cell) const {
    return Has(cell) ? std::string_view(signs).substr(Place(cell), 2) : "==";
}

void LevelDrawing::Put(GridPoint cell, std::string_view sign) {
    if (Has(cell)) signs.replace(Place(cell), 2, sign);
}

LevelDrawing LevelDrawing::Empty(int sizeCode) {
    LevelDrawing drawing;
    drawing.columns = FindBoardSize(sizeCode)->columns - 2;
    drawing.rows = FindBoardSize(sizeCode)->rows - 2;
    drawing.signs.assign(2 * static_cast<std::size_t>(drawing.columns * drawing.rows), '#');
    return drawing;
}

LevelDrawing LevelDrawing::Read(const std::string& text) {
    LevelDrawing drawing;
    bool inMap = false;
    for (const std::string& line : Split(text, '\n')) {
        if (!inMap) {
            inMap = line == "map:";
            if (!inMap) drawing.about.push_back(line);
        } else if (!line.empty()) {
            const std::vector<std::string> cells = Split(Trimmed(line), ' ');
            const int count = static_cast<int>(cells.size());
            if (drawing.rows++ == 0) drawing.columns = count;
            if (count != drawing.columns)
                throw BadDrawing("row " + ToText(drawing.rows) + " has " + ToText(count) + " cells");
            for (const std::string& cell : cells) {
                if (cell.size() != 2) throw BadDrawing("no sign: " + cell);
                drawing.signs += cell;
            }
        }
    }
    return drawing;
}

std::string LevelDrawing::Print() const {
    std::string text;
    for (const std::string& line : about) text += line + '\n';
    text += "map:\n";
    for (std::size_t at = 0; at < signs.size(); at += 2) {
        const bool last = (at / 2 + 1) % static_cast<std::size_t>(columns) == 0;
        text += signs.substr(at, 2) + (last ? '\n' : ' ');
    }
    return text;
}

void LevelDrawing::Open() const {
    InPlay.level.sizeCode = 0;
    for (int code = 1; const BoardSize* size = FindBoardSize(code); ++code) {
        if (size->columns != columns + 2 || size->rows != rows + 2) continue;
        InPlay.level.sizeCode = code;
        InPlay.level.width = size->columns;
        InPlay.level.height = size->rows;
    }
    if (InPlay.level.sizeCode == 0)
        throw BadDrawing("the map has " + ToText(columns) + " x " + ToText(rows) +
                         " cells, not 14 x 10, 24 x 20 or 34 x 30");
    for (const Records& list : records) InPlay.level.*list.list = OptionalTexts(10);
    InPlay.level.stamp = InPlay.level.modeIndex = 0;
    InPlay.level.author = "Coverfell";

    for (const std::string& line : about) {
        const std::size_t colon = line.find(':');
        if (line.empty() || line[0] == '#') continue;
        const std::string name = line.substr(0, colon);
        const std::string value = colon == std::string::npos ? "" : Trimmed(line.substr(colon + 1));
        if (name == "title") {
            InPlay.level.title = value;
        } else if (name == "note") {
            InPlay.level.note = value;
        } else if (name == "world" && value.size() == 2) {
            InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = value[0] - '0';
            InPlay.level.tileVariant = value[1];
        } else if (name == "course") {
            InPlay.level.modeIndex = value == "journey";
        } else if (!IsForOthers(name) && !OpenRecord(name, value)) {
            throw BadDrawing("nobody understands the line \"" + line + "\"");
        }
    }
    OpenCells();
    ScaleMonsters();
    InPlay.level.style = 0;
    FindBoss(InPlay);
}

void LevelDrawing::OpenCells() const {
    const std::string looks = Line("people");
    const std::vector<std::string> people = Split(looks.empty() ? "11" : looks, ' ');
    std::size_t person = 0;
    ClearBoard(InPlay);
    ClearEdge(InPlay);
    for (GridPoint cell = {1, 1}; cell.y <= rows; ++cell.y) {
        for (cell.x = 1; cell.x <= columns; ++cell.x) {
            const std::string_view sign = At(cell);
            const std::optional<Piece> found = PieceOf(sign);
            if (!found) throw BadDrawing("no sign: " + std::string(sign));
            Piece piece = *found;
            InPlay.cells.solid[cell.x][cell.y] = sign[0] == '#';
            if (std::find(loose.begin(), loose.end(), Place(cell)) != loose.end()) piece.loose = 1;
            if (sign[0] == 'x') piece.loose = ParseInt(people[person++ % people.size()]);
            InPlay.cells.terrain[cell.x][cell.y] = sign == "~~" ? 3 : piece.IsTerrain() ? piece.kind : 0;
            InPlay.Put(cell, piece);
        }
    }
}

// No other monster may get the level of the boss.
void LevelDrawing::ScaleMonsters() const {
    const std::string strength = Line("strength"), ofBoss = Line("boss");
    if (strength.empty() && ofBoss.empty()) return;
    FindBoss(InPlay);
    const int percent = strength.empty() ? 100 : ParseInt(strength);
    const auto scaled = [&](int level) {
        return std::clamp(RoundToInt(static_cast<float>(level * percent) / 100), 1, 20);
    };
    const int boss = std::max(ofBoss.empty() ? scaled(InPlay.level.bossLevel) : ParseInt(ofBoss), 2);
    for (Monster& monster : InPlay.monsters) {
        int& level = monster.drawn.level;
        level = level == InPlay.level.bossLevel ? boss : std::min(scaled(level), boss - 1);
    }
}

std::string LevelDrawing::LevelText() const {
    Open();
    return LevelTextOf(InPlay);
}

std::string LevelDrawing::Legend() {
    std::string text;
    for (const CellSign& sign : signsOfCells) text += std::string(sign.sign) + "  " + sign.meaning + '\n';
    text += "03  monster of kind 0 and level 3; a to k are levels 10 to 20\n";
    text += "#3  monster of level 3 that is a wall until it bites\n";
    text += "x3  person of level 3 who is a foe\n";
    for (const Finds& find : finds)
        text += std::string(1, find.letter) + "1  " + find.name + " 1 of the lines\n";
    for (const Records& list : records)
        text += std::string(1, list.letter) + "1  " + list.name + " 1 of the lines\n";
    return text;
}
