// After a board of another player: the player rates it and continues with the next one.
#pragma once

#include "engine/objects/component.h"
#include "screens/online/online_service.h"

class KitSprite;
class KitTextLabel;

class RatingForm : public Component {
public:
    // Set by prefabs. Tags show their child "Chosen".
    Ref<SharedBoardView> board;
    List<Ref<KitSprite>> stars;
    List<Ref<GameObject>> tags;
    Ref<GameObject> waiting; // covers the buttons during a request
    Ref<KitTextLabel> heading, notice;

    void Start() override;
    void SetStars(int count); // 0 to 5
    void ToggleTag(int tag);  // two at most
    void SendRating();
    void PlayNext(); // from the service, or from the player's own list

private:
    Coroutine Send();
    Coroutine BringNext();
    void PlayNextOfList();
    void End(const char* sound, const std::string& words);

    BoardRating rating;
};
