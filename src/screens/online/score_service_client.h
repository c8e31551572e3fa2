// A scrolling list of the best scores of all players.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

#include <string>

class KitScrollableArea;
class KitTextLabel;
class Prefab;
struct PlayerScore;

class ScoreServiceClient : public Component {
public:
    // Set by scenes.
    Ref<KitScrollableArea> area; // the rows are made here
    Ref<Prefab> row;             // with the labels Place, Name and Score
    Ref<KitTextLabel> notice;    // shown while there are no scores

    void Start() override;
    // No button calls this yet: the game sends nothing that the player hasn't asked for.
    void PostScore(const std::string& name, int score);

private:
    Coroutine FetchScores();
    Coroutine Post(std::string name, int score);
    void ShowRows(const List<PlayerScore>& scores);
};
