#include "level_filler.h"

#include "engine/base/random.h"
#include "engine/base/text.h"

#include <algorithm>
#include <map>
#include <utility>

namespace {

constexpr int nearHim = 6;
constexpr GridPoint sides[4] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};

struct Place {
    GridPoint cell;
    int distance = 0; // from the hero
    GridPoint from;   // the previous cell on the way
    int exits = 0;
};

class Filler {
public:
    Filler(const LevelDrawing& drawing, std::uint64_t seed) : drawing(drawing), random(seed) { FindPlaces(); }

    struct Foes {
        std::vector<std::string> kinds;
        int highest = 0;
        float ofEach = 3;
    };
    static std::vector<Foes> ReadFoes(const std::string& line);

    void StrewThings(const std::vector<std::string>& things, bool loose);
    void StrewFoes(const std::vector<Foes>& groups, bool loose);
    void EquipHim();

    LevelDrawing drawing;

private:
    void FindPlaces();
    bool IsFree(GridPoint cell) const { return drawing.At(cell) == ".."; }
    bool IsOpen(GridPoint cell) const {
        const std::string_view sign = drawing.At(cell);
        return sign[0] != '#' && sign != "==" && sign != "**";
    }
    bool HasFoeBeside(GridPoint cell, bool crowded = false) const;
    static std::string Foe(const std::string& kind, int level) {
        return kind + static_cast<char>(level < 10 ? '0' + level : 'a' + level - 10);
    }

    RandomSource random;
    std::vector<Place> places; // the nearest first
    std::vector<GridPoint> guardPosts, strewn;
    std::vector<GridPoint> drawnFar; // items drawn farther away than these, which can change places with them
};

// Cells behind doors and portals come last, because the hero reaches them later.
void Filler::FindPlaces() {
    std::map<std::pair<int, int>, bool> known;
    std::vector<Place> later;
    const auto find = [&](std::string_view sign) {
        for (GridPoint cell = {1, 1}; cell.y <= drawing.rows; ++cell.y) {
            for (cell.x = 1; cell.x <= drawing.columns; ++cell.x) {
                if (drawing.At(cell) == sign) return cell;
            }
        }
        throw BadDrawing("there must be one " + std::string(sign));
    };
    const auto reach = [&](GridPoint cell, const Place& from) {
        if (std::exchange(known[{cell.x, cell.y}], true)) return;
        const char sign = drawing.At(cell)[0];
        (sign == 'D' || sign == 'p' ? later : places).push_back({cell, from.distance + 1, from.cell});
    };
    const GridPoint hero = find("@@");
    known[{hero.x, hero.y}] = true;
    places.push_back({hero, 0, hero});
    for (std::size_t next = 0; next < places.size(); ++next) {
        const Place place = places[next];
        for (const GridPoint side : sides) {
            const GridPoint cell = place.cell + side;
            if (!drawing.Has(cell) || !IsOpen(cell)) continue;
            ++places[next].exits;
            reach(cell, place);
        }
        const std::string_view sign = drawing.At(place.cell);
        if (sign[0] == 'p' && sign != "po") {
            reach(find(std::string{'p', static_cast<char>(((sign[1] - '1') ^ 1) + '1')}), place);
        }
        if (next + 1 < places.size() || later.empty()) continue;
        const auto gate = std::min_element(later.begin(), later.end(), [&](const Place& a, const Place& b) {
            return drawing.At(a.cell) < drawing.At(b.cell);
        });
        gate->distance = place.distance + 1;
        places.push_back(*gate);
        later.erase(gate);
    }
    for (const Place& place : places) {
        const std::string_view sign = drawing.At(place.cell);
        const bool isPlain = sign == "at" || sign == "de" || sign == "hp" || sign == "ep" || sign == "co";
        if (isPlain && place.distance > nearHim) drawnFar.push_back(place.cell);
    }
}

bool Filler::HasFoeBeside(GridPoint cell, bool crowded) const {
    for (int x = -1; x <= 1; ++x) {
        for (int y = -1; y <= 1; ++y) {
            if (crowded && x != 0 && y != 0) continue;
            const std::string_view sign = drawing.At(cell + GridPoint{x, y});
            if ((sign[0] >= '0' && sign[0] <= '9') || sign == "@@") return true;
        }
    }
    return false;
}

// Puts items into dead ends and corners of different rooms, with a guard in the narrow passage before them.
void Filler::StrewThings(const std::vector<std::string>& things, bool loose) {
    std::vector<GridPoint> taken;
    for (const std::string& thing : things) {
        const Place* best = nullptr;
        float bestValue = 0;
        for (const Place& place : places) {
            if (!IsFree(place.cell) || place.exits > 2 || place.distance < 4) continue;
            float value = random.Value() * 6 + (place.exits == 1 ? 6.0f : 0.0f);
            for (const GridPoint other : taken) {
                value -= 40.0f / static_cast<float>(1 + SquaredDistance(other, place.cell));
            }
            if (best && value <= bestValue) continue;
            best = &place;
            bestValue = value;
        }
        if (!best) throw BadDrawing("no corner is left for " + thing);
        drawing.Put(best->cell, thing);
        if (loose) {
            drawing.Loosen(best->cell);
            continue;
        }
        strewn.push_back(best->cell);
        taken.push_back(best->cell);

        GridPoint cell = best->cell;
        for (int steps = 0; steps < 8; ++steps) {
            const auto place =
                std::find_if(places.begin(), places.end(), [&](const Place& p) { return p.cell == cell; });
            cell = place->from;
            const auto before =
                std::find_if(places.begin(), places.end(), [&](const Place& p) { return p.cell == cell; });
            if (before->distance < 5) break;
            if (!IsFree(cell) || before->exits > 2) continue;
            guardPosts.push_back(cell);
            break;
        }
    }
}

// Reads a line such as "0 0 1 4 up to 9, 3.5 each; ...".
std::vector<Filler::Foes> Filler::ReadFoes(const std::string& line) {
    std::vector<Foes> groups;
    for (const std::string& group : Split(line, ';')) {
        std::vector<std::string> words = Split(group, ' ');
        std::erase(words, "");
        const auto up = std::find(words.begin(), words.end(), "up");
        if (words.end() - up != 5) throw BadDrawing("foes are like \"0 0 1 up to 9, 3.5 each\"");
        groups.push_back({{words.begin(), up}, ParseInt(Split(up[2], ',')[0]), ParseFloat(up[3])});
    }
    return groups;
}

void Filler::StrewFoes(const std::vector<Foes>& groups, bool loose) {
    struct Newcomer {
        int level;
        const Foes* group;
    };
    std::vector<Newcomer> levels;
    for (const Foes& foes : groups) {
        for (int level = 1; level <= foes.highest; ++level) {
            const int count = static_cast<int>(foes.ofEach * static_cast<float>(level)) -
                              static_cast<int>(foes.ofEach * static_cast<float>(level - 1));
            levels.insert(levels.end(), static_cast<std::size_t>(count), {level, &foes});
        }
    }
    std::stable_sort(levels.begin(), levels.end(),
                     [](const Newcomer& a, const Newcomer& b) { return a.level < b.level; });

    // First guards, then narrow passages, then any cells, spread evenly over the way.
    std::vector<const Place*> posts;
    const auto post = [&](const Place& place) {
        drawing.Put(place.cell, "0?");
        posts.push_back(&place);
    };
    for (const Place& place : places) {
        const bool guard = std::find(guardPosts.begin(), guardPosts.end(), place.cell) != guardPosts.end();
        if (guard && posts.size() < levels.size() && IsFree(place.cell) && !HasFoeBeside(place.cell))
            post(place);
    }
    for (int attempt = 0; posts.size() < levels.size(); ++attempt) {
        if (attempt > 20000) throw BadDrawing("there is no room for so many foes");
        // Takes a cell from each part of the way in turn.
        const std::size_t part = places.size() * (posts.size() % levels.size()) / levels.size();
        const std::size_t spread = places.size() / 6 + static_cast<std::size_t>(attempt / 50);
        const std::size_t at = part + static_cast<std::size_t>(random.Below(static_cast<int>(spread)));
        const Place& place = places[at % places.size()];
        if (place.distance < 3 || !IsFree(place.cell) || HasFoeBeside(place.cell, attempt > 4000)) continue;
        if (place.exits > 2 && random.Below(3) > 0) continue;
        post(place);
    }

    std::sort(posts.begin(), posts.end(),
              [](const Place* a, const Place* b) { return a->distance < b->distance; });
    // Some strong monsters come a little earlier.
    for (std::size_t i = 0; i + 3 < levels.size(); ++i) {
        if (random.Below(4) == 0)
            std::swap(levels[i], levels[i + 1 + static_cast<std::size_t>(random.Below(3))]);
    }
    for (std::size_t i = 0; i < posts.size(); ++i) {
        const std::vector<std::string>& kinds = levels[i].group->kinds;
        const std::string& kind =
            kinds[static_cast<std::size_t>(random.Below(static_cast<int>(kinds.size())))];
        drawing.Put(posts[i]->cell, Foe(kind, levels[i].level));
        if (loose) drawing.Loosen(posts[i]->cell);
    }
}

// An attack item and a defence item must be near the start. In a quest, each board keeps only the first of
// them, counted by columns. So those that come before change places with another item, or with an empty
// corner far away.
void Filler::EquipHim() {
    const auto isBefore = [](GridPoint a, GridPoint b) { return a.x != b.x ? a.x < b.x : a.y < b.y; };
    std::ranges::sort(strewn, isBefore);
    std::ranges::sort(drawnFar, isBefore);
    std::vector<GridPoint> things = strewn;
    things.insert(things.end(), drawnFar.begin(), drawnFar.end());
    for (const std::string_view sign : {"at", "de"}) {
        const Place* spot = nullptr;
        for (const bool crowded : {false, true}) {
            for (const Place& place : places) {
                const bool fits =
                    place.distance <= nearHim && IsFree(place.cell) && (crowded || !HasFoeBeside(place.cell));
                if (!fits || (spot && (crowded || isBefore(spot->cell, place.cell)))) continue;
                spot = &place;
            }
        }
        const auto first =
            std::ranges::find_if(strewn, [&](GridPoint cell) { return drawing.At(cell) == sign; });
        if (!spot || first == strewn.end()) continue;
        drawing.Put(*first, "..");
        drawing.Put(spot->cell, sign);
        for (const GridPoint cell : things) {
            if (drawing.At(cell) != sign || !isBefore(cell, spot->cell)) continue;
            const auto other = std::ranges::find_if(things, [&](GridPoint later) {
                const std::string_view thing = drawing.At(later);
                return isBefore(spot->cell, later) && thing != ".." && thing != "at" && thing != "de";
            });
            const auto corner = std::find_if(places.rbegin(), places.rend(), [&](const Place& place) {
                return place.exits <= 2 && IsFree(place.cell) && isBefore(spot->cell, place.cell);
            });
            if (other == things.end() && corner == places.rend()) break;
            const GridPoint to = other == things.end() ? corner->cell : *other;
            drawing.Put(cell, std::string(drawing.At(to)));
            drawing.Put(to, sign);
        }
    }
}

} // namespace

LevelDrawing Filled(const LevelDrawing& drawing) {
    const std::string seed = drawing.Line("seed");
    Filler filler(drawing, seed.empty() ? 1 : static_cast<std::uint64_t>(ParseInt(seed)));
    for (const bool loose : {false, true}) {
        const std::string prefix = loose ? "loose " : "";
        const std::string things = drawing.Line(prefix + "things"), foes = drawing.Line(prefix + "foes");
        if (!things.empty()) filler.StrewThings(Split(things, ' '), loose);
        if (!foes.empty()) filler.StrewFoes(Filler::ReadFoes(foes), loose);
    }
    if (drawing.Line("course") == "journey") filler.EquipHim();
    return filler.drawing;
}
