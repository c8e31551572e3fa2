#include "data/tables/board_tables.h"
#include "engine/objects/data_node.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <map>

// Pictures on dice must match the rules.
TEST(DicePictures, ShowTheFacesOfTheirSets) {
    std::map<std::string, std::string> drawn;
    DataNode file = DataNode::ReadFile(PROJECT_FOLDER "/assets/pictures/dice-sheets.yaml");
    for (const DataNode& sheet : file.Get("textures").items.at(0).Expanded()) {
        std::string& sides = drawn[sheet.Get("name").AsText()];
        for (const DataNode& layer : sheet.Get("layers").items) {
            const std::string& sprite = layer.Get("sprite").AsText();
            if (sprite.starts_with("dice/")) sides += sprite.substr(5) + " ";
        }
    }

    std::map<std::string, std::string> wanted;
    auto add = [&](const std::string& texture, const std::string& kind, const Array<DieFace, 6>& faces) {
        std::string& sides = wanted["dice/" + texture];
        sides.clear();
        for (const DieFace& face : faces) sides += kind + "-" + std::to_string(face.number) + " ";
    };
    auto addSet = [&](const DiceSet& set) {
        add(set.TextureA(), "blow", BoardTables::DieFacesA[set.faceRowA]);
        add(set.TextureB(), "extra", BoardTables::DieFacesB[set.faceRowB]);
    };
    for (const DiceSet& set : BoardTables::HeroDice) addSet(set);
    for (const DiceSet& set : BoardTables::MonsterDice) addSet(set);
    for (const auto& [texture, sides] : wanted) EXPECT_EQ(drawn[texture], sides) << texture;
    EXPECT_EQ(drawn.size(), wanted.size()) << "a picture belongs to no set of dice";
}
