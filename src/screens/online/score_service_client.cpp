#include "screens/online/score_service_client.h"

#include "engine/base/log.h"
#include "engine/objects/class_table.h"
#include "screens/online/online_service.h"
#include "ui/scene_parts.h"

COMPONENT(ScoreServiceClient);

void ScoreServiceClient::Start() {
    StartCoroutine(FetchScores());
}

Coroutine ScoreServiceClient::FetchScores() {
    const Ref<KitTextLabel> table = gameObject->GetComponent<KitTextLabel>();
    Write(table, "Asking for the scores ...");
    auto reply = co_await OnlineService::BringScores();
    Write(table, reply.error.empty() ? reply.text : reply.error);
}

void ScoreServiceClient::PostScore(const std::string& name, int score) {
    StartCoroutine(Post(name, score));
}

Coroutine ScoreServiceClient::Post(std::string name, int score) {
    auto reply = co_await OnlineService::SendScore(name, score);
    if (!reply.error.empty()) Log::Information("the score was not sent: " + reply.error);
}
