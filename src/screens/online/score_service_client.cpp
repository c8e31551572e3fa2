#include "screens/online/score_service_client.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/controls/widgets.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "screens/online/online_service.h"
#include "ui/fitting_text.h"
#include "ui/scene_parts.h"

COMPONENT(ScoreServiceClient)
    .field("area", &ScoreServiceClient::area)
    .field("row", &ScoreServiceClient::row)
    .field("notice", &ScoreServiceClient::notice);

void ScoreServiceClient::Start() {
    area->Focus(); // the arrow keys move the list
    StartCoroutine(FetchScores());
}

Coroutine ScoreServiceClient::FetchScores() {
    Write(notice, "Asking for the scores ...");
    auto scores = co_await OnlineService::BringScores();
    Write(notice, !scores.value           ? scores.problem
                  : scores.value->empty() ? "Nobody is on this list yet."
                                          : "");
    ShowRows(scores.value.value_or(List<PlayerScore>()));
}

void ScoreServiceClient::ShowRows(const List<PlayerScore>& scores) {
    constexpr float rowHeight = 28, widestName = 230;
    for (int i = 0; i < scores.Count(); ++i) {
        Ref<GameObject> object = Instantiate(row);
        object->transform.SetParent(area->Content());
        object->transform.SetLocalPosition(
            {area->size.x / 2, -rowHeight * (static_cast<float>(i) + 0.5f), 0});
        const auto label = [&](const char* part) {
            return object->transform.FindChild(part)->GetComponent<KitTextLabel>();
        };
        Write(label("Place"), ToText(i + 1));
        WriteCut(widestName, label("Name"), scores[i].name);
        Write(label("Score"), ToText(scores[i].score));
    }
    area->SetContentLength(rowHeight * static_cast<float>(scores.Count()));
    area->Focus(); // the arrow keys move the list
}

void ScoreServiceClient::PostScore(const std::string& name, int score) {
    StartCoroutine(Post(name, score));
}

Coroutine ScoreServiceClient::Post(std::string name, int score) {
    auto sent = co_await OnlineService::SendScore(name, score);
    if (!sent.value) Log::Information("the score was not sent: " + sent.problem);
}
