#include "screens/story/figure_picture.h"

#include "data/levels/story_text.h"
#include "data/state/game_state.h"

Ref<Texture2D> PictureOfFigure(const std::string& figure) {
    const auto picture = Resources::Load<Texture2D>("looks/" + StoryPicture(InPlay, figure));
    return picture ? picture : Resources::Load<Texture2D>("looks/none");
}
