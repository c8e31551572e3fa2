#include "screens/online/rating_form.h"

#include "audio/audio_kit.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "screens/online/shared_play.h"
#include "ui/chosen_mark.h"
#include "ui/scene_parts.h"
#include "ui/tooltip_window.h"

COMPONENT(RatingForm)
    .field("board", &RatingForm::board)
    .field("stars", &RatingForm::stars)
    .field("tags", &RatingForm::tags)
    .field("waiting", &RatingForm::waiting)
    .field("heading", &RatingForm::heading)
    .field("notice", &RatingForm::notice)
    .message("SetStars", &RatingForm::SetStars)
    .message("ToggleTag", &RatingForm::ToggleTag)
    .message("SendRating", &RatingForm::SendRating)
    .message("PlayNext", &RatingForm::PlayNext);

namespace {

bool IsCampaign() {
    return InPlay.mode == Modes::Campaign;
}

} // namespace

void RatingForm::Start() {
    waiting->SetActive(false);
    const BoardEntry entry = {
        .id = Visiting.id, .stars = Visiting.rating, .tags = {Visiting.tagA, Visiting.tagB}};
    const std::string& text = IsCampaign() ? ToOpen.campaignText : ToOpen.startText;
    if (const auto played = ReadShared(entry, text)) board->Show(*played);
    if (IsCampaign()) Write(heading, "How do you like this campaign?");
}

void RatingForm::End(const char* sound, const std::string& words) {
    AudioKit::Play(sound);
    waiting->SetActive(false);
    Write(notice, words);
}

// ---- the rating ----

void RatingForm::SetStars(int count) {
    AudioKit::Play("click");
    if (count == 1 && rating.stars == 1) count = 0; // a second press takes the only star away
    rating.stars = count;
    Write(notice, "");
    for (int i = 0; i < stars.Count(); ++i) {
        stars[i]->SetSpriteAndCollection("online", i < count ? "star-lit" : "star-unlit");
    }
}

void RatingForm::ToggleTag(int tag) {
    const bool changed = rating.tags.Toggle(tag);
    AudioKit::Play(changed ? "click" : "refuse");
    // A quick tap leaves no time to read the tooltip.
    const std::string& meaning = tags[tag - 1]->GetComponent<TooltipWindow>()->lines[0].text;
    Write(notice, rating.tags.Has(tag) ? meaning : "");
    for (int i = 0; i < tags.Count(); ++i) {
        MarkChosen(tags[i], rating.tags.Has(i + 1));
    }
}

void RatingForm::SendRating() {
    if (waiting->IsSelfActive()) return; // a key may reach the button
    if (rating.stars == 0 && rating.tags.first == 0) return End("refuse", "Choose stars, or what fits best.");
    waiting->SetActive(true);
    StartCoroutine(Send());
}

Coroutine RatingForm::Send() {
    auto sent = co_await OnlineService::Rate(rating);
    End(sent.value ? "success" : "refuse", sent.value ? "Thank you!" : sent.problem);
}

// ---- the next board ----

void RatingForm::PlayNext() {
    if (waiting->IsSelfActive()) return;
    if (ToOpen.origin == PlayModes::SavedList) return PlayNextOfList();
    waiting->SetActive(true);
    StartCoroutine(BringNext());
}

void RatingForm::PlayNextOfList() {
    const int kind = IsCampaign() ? campaignKind : InPlay.mode == Modes::Puzzle ? 0 : 1;
    const std::string problem = SharedPlay::OpenKept(kind, Visiting.placeInList + 1);
    if (!problem.empty()) return End("refuse", problem);
    AudioKit::Play("open");
}

Coroutine RatingForm::BringNext() {
    const auto isNew = [](const Answer<List<BoardEntry>>& next) {
        return next.value && !next.value->empty() && next.value->front().id != Visiting.id;
    };
    auto next = co_await OnlineService::BringNext();
    // The service may return the board that was just played: ask again.
    if (next.value && !next.value->empty() && !isNew(next)) {
        auto second = co_await OnlineService::BringNext();
        next = second;
    }
    if (!isNew(next)) {
        End("refuse", !next.value    ? next.problem
                      : IsCampaign() ? "No other campaign was found."
                                     : "No other board was found.");
        co_return;
    }
    auto board = co_await OnlineService::BringBoard(next.value->front());
    if (!board.value || !SharedPlay::Open(*board.value)) {
        End("refuse", board.value ? SharedPlay::noRoom : board.problem);
        co_return;
    }
    AudioKit::Play("open");
}
