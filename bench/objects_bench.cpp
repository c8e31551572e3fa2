// Creates the objects of a board within one frame: 6,500 from prefabs, among them monsters with their digits
// and bars.
#include "bench_table.h"

#include "engine/objects/world.h"

namespace {

constexpr int Objects = 6500;

ObjectPlan Plan(const std::string& text) {
    return ObjectPlan::Read(DataNode::ReadText(text, "measures"));
}

void MeasureObjects(BenchTable& table) {
    const std::string sprite = "components: {KitSprite: {sprite: items/key-1}}";
    Prefab tile("tile", Plan("{name: Tile, tag: BoardPiece, " + sprite + "}"));
    std::string children;
    for (const char* name : {"Digit1", "Digit2", "Bar", "Mark"}) {
        children += std::string("{name: ") + name + ", position: [10, 20, -1], " + sprite + "}, ";
    }
    Prefab monster("monster", Plan("{name: Monster, " + sprite + ", children: [" + children + "]}"));

    List<Ref<GameObject>> made;
    auto make = [&] {
        int count = 0;
        while (count < Objects) {
            bool isMonster = made.Count() % 20 == 0;
            Vector3 place = {static_cast<float>(count % 40) * 64, static_cast<float>(count / 40 % 40) * 64,
                             4};
            made.Add(Instantiate(isMonster ? &monster : &tile, place));
            count += isMonster ? 5 : 1;
        }
        World::RunFrame();
    };
    auto remove = [&] {
        for (const auto& object : made) Destroy(object);
        made.clear();
        World::RunFrame();
    };
    table.Limit("6,500 objects from prefabs made, removed", 100, [&] { make(), remove(); });
    World::Clear();
}

bool added = BenchTable::Add(MeasureObjects, 2);

} // namespace
