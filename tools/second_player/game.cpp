// Plays single actions on boards that are given as text, for programs that check the rules. One case in each
// line, its parts separated by tabs:
//   journey|quest|campaign  NUMBER  Name=value ...  cells=COLUMN,ROW,PIECE,WALL,GROUND;...
//   covers=COLUMN,ROW;... monsters=COLUMN,ROW,STATE,TURNS,TIER,HEALTH;...  bag=TEXT  found=ITEM,WORLD;...
//   ops=tap 3 4;press 1;...
// The answer is a line of JSON for the state at the start, and one after each action.
#include "tables.h"

#include <cstdlib>

static Case ReadCase(const std::string& line) {
    const std::vector<std::string> parts = Split(line, '\t');
    Case read = {parts.at(0), std::atoi(parts.at(1).c_str())};
    for (std::size_t i = 2; i < parts.size(); ++i) {
        const std::size_t equals = parts[i].find('=');
        read.values[parts[i].substr(0, equals)] = parts[i].substr(equals + 1);
    }
    return read;
}

int main(int count, char** arguments) {
    const std::string asked = count > 1 ? arguments[1] : "";
    if (asked == "strength") {
        PrintStrength();
    } else if (asked == "dice") {
        PrintDice();
    } else if (asked == "ways") {
        PrintWays();
    } else if (asked == "draw") {
        DrawLevel({arguments + 2, arguments + count});
    } else {
        CasePlayer player;
        for (std::string line; std::getline(std::cin, line);) player.Play(ReadCase(line));
    }
    std::cout.flush();
    std::_Exit(0); // without saving
}
