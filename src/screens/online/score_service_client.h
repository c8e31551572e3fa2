// The best scores of all players, as the text of the label beside it.
#pragma once

#include "engine/objects/component.h"

#include <string>

class ScoreServiceClient : public Component {
public:
    void Start() override;
    void PostScore(const std::string& name, int score);

private:
    Coroutine FetchScores();
    Coroutine Post(std::string name, int score);
};
