#include "editor/random_filling.h"

#include "data/state/kinds.h"

namespace {

constexpr int countedItems = 7; // kinds whose stock says how many items there will be

class Scatterer {
public:
    Scatterer(List<GridPoint> cells, const FillingRules& rules, RandomSource& random)
        : cells(std::move(cells)), rules(rules), random(random) {
        stock.Reset(rules.sizeCode);
        for (int level = 1; level <= stock.Levels(); ++level) monstersLeft += stock.MonstersLeft(level);
        for (int item = 0; item < countedItems; ++item) itemsLeft += stock.ItemsLeft(item);
        const int lastLevels[3][2] = {{3, 5}, {5, 9}, {7, 13}};
        const int size = rules.sizeCode == 2 || rules.sizeCode == 3 ? rules.sizeCode - 1 : 0;
        thirds[0].endLevel = lastLevels[size][0];
        thirds[1].endLevel = lastLevels[size][1];
        thirds[0].open = true;
    }

    List<ScatteredPiece> Run() {
        // First the items that every board needs.
        Pass([this](int third, GridPoint cell) {
            constexpr int kinds[3] = {ItemKinds::SkillShop, ItemKinds::OfferStand, ItemKinds::Coins};
            return PlaceItem(kinds[third], cell);
        });
        Pass([this](int, GridPoint cell) { return PlaceItem(ItemKinds::Ability, cell); });
        int idlePasses = 0; // a pass may only make the next third available for monsters
        while (!cells.empty() && monstersLeft + itemsLeft > 0 && idlePasses < 3) {
            const int before = pieces.Count();
            Pass([this](int third, GridPoint cell) { return PlaceNext(third, cell); });
            idlePasses = pieces.Count() == before ? idlePasses + 1 : 0;
        }
        return std::move(pieces);
    }

private:
    // The cells are in order of distance. The first third gets weak monsters, the second middling ones, the
    // last strong ones.
    struct Third {
        bool open = false;     // takes monsters
        bool itemNext = false; // monsters and items take turns
        int endLevel = 0;      // with this level the next third opens
    };

    // Calls `place` with one cell of each third, and removes the cells that are used.
    template<class Place> void Pass(Place place) {
        const int third = (cells.Count() + 2) / 3;
        int from = 1;
        for (int i = 0; i < 3 && !cells.empty(); ++i) {
            const int to = i == 0 ? third : std::max(std::min(from + third, cells.Count() - 1), 1);
            const int chosen = random.Range(from, to) - 1;
            if (place(i, cells[chosen])) cells.RemoveAt(chosen);
            from = to;
        }
    }

    bool PlaceNext(int number, GridPoint cell) {
        Third& third = thirds[number];
        if (itemsLeft == 0) third.itemNext = false;
        if (monstersLeft == 0 || !third.open) third.itemNext = true;
        if (!third.itemNext) {
            if (stock.MonstersLeft(level) == 0) ++level;
            if (level == third.endLevel) {
                third.open = false;
                thirds[number + 1].open = true;
                return false;
            }
            third.itemNext = true;
            return PlaceMonster(cell);
        }
        if (itemsLeft == 0 || (number == 1 && !thirds[2].open)) return false;
        if (stock.ItemsLeft(item) == 0) ++item;
        third.itemNext = false;
        return PlaceItem(item, cell);
    }

    bool PlaceMonster(GridPoint cell) {
        --monstersLeft;
        const int kind = random.Below(rules.monsterKinds - 4);
        return Place(cell, Piece::OfMonster(kind, level, rules.badge));
    }
    bool PlaceItem(int kind, GridPoint cell) {
        --itemsLeft;
        return Place(cell, Piece::OfItem(kind, 0, rules.badge));
    }
    bool Place(GridPoint cell, const Piece& piece) {
        stock.Take(piece);
        pieces.Add({cell, piece});
        return true;
    }

    List<GridPoint> cells;
    const FillingRules& rules;
    RandomSource& random;
    PieceStock stock;
    Array<Third, 3> thirds;
    int monstersLeft = 0, itemsLeft = 0;
    int level = 1, item = 1; // to be placed next
    List<ScatteredPiece> pieces;
};

} // namespace

List<ScatteredPiece> ScatterPieces(List<GridPoint> cells, const FillingRules& rules, RandomSource& random) {
    return Scatterer(std::move(cells), rules, random).Run();
}
