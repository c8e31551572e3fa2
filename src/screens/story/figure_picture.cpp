#include "screens/story/figure_picture.h"

#include "data/levels/choice_records.h"
#include "data/levels/story_text.h"
#include "data/state/in_play.h"
#include "data/tables/look_names.h"

Ref<Texture2D> PictureOfFigure(const std::string& figure) {
    const auto picture = Resources::Load<Texture2D>("looks/" + StoryPicture(InPlay, figure));
    return picture ? picture : Resources::Load<Texture2D>("looks/none");
}

std::string NameOfFigure(std::string figure, bool friends) {
    if (figure.ends_with('b')) figure.pop_back(); // the same, facing left
    if (figure == "hero") return "You";
    const std::string name = friends ? NameOfFriend(figure) : "";
    if (!name.empty()) return name;
    return LookNames().contains(figure) ? NameOfLook(figure) : "";
}
