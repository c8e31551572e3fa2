// At the end of a board that another player made: the player says what he thinks of it, and goes on to the
// next one.
#pragma once

#include "engine/objects/component.h"
#include "screens/online/shared_board.h"

class KitSprite;
class KitTextLabel;

class RatingForm : public Component {
public:
    // Set by prefabs. Tags show their child "Chosen".
    Ref<SharedBoardView> board;
    List<Ref<KitSprite>> stars;
    List<Ref<GameObject>> tags;
    Ref<GameObject> waiting; // over the buttons while the service is asked
    Ref<KitTextLabel> heading, notice;

    void Start() override;
    void SetStars(int count);
    void ToggleTag(int tag); // two at most
    void SendRating();
    void PlayNext(); // from the web, or of the player's own list

private:
    Coroutine Send();
    Coroutine BringNext();
    void PlayNextOfList();
    void End(const char* sound, const std::string& words);

    BoardRating rating;
    bool sent = false;
};
