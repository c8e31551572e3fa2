/*
 * Reads sprite clips from the clip file and shows the picture that is due. PlayClip looks the clip
 * up and notes the time; Update works out the picture from the time since then, so slow frames
 * skip pictures instead of delaying the clip. The running clip is a pointer into the one section
 * that Clips() keeps for all animators.
 */
#include "engine/motion/sprite_animator.h"

#include "engine/base/clock.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/clip_file.h"
#include "engine/objects/game_object.h"

COMPONENT(KitSpriteAnimator)
    .field("clip", &KitSpriteAnimator::clip, SpriteClips::Exists)
    .message("PlayClip", &KitSpriteAnimator::PlayClip);

struct SpriteClip {
    std::vector<Ref<SpriteAsset>> pictures;
    float perSecond = 1;
    bool repeats = false;
};

namespace {

SpriteClip ReadClip(const DataNode& node) {
    SpriteClip clip;
    for (const auto& [key, value] : node.entries) {
        if (key == "perSecond") {
            clip.perSecond = value.AsFloat();
            if (!(clip.perSecond > 0)) value.Fail("more than 0 pictures a second are needed");
        } else if (key == "then") {
            if (value.AsText() != "repeat") value.Fail("a clip can only repeat");
            clip.repeats = true;
        } else if (key != "pictures") {
            value.Fail("a clip has only: pictures, perSecond, then");
        }
    }
    for (const DataNode& picture : node.Get("pictures").items) {
        clip.pictures.push_back(Resources::Load<SpriteAsset>(picture.AsText()));
        if (!clip.pictures.back()) picture.Fail("there is no sprite '" + picture.text + "'");
    }
    // Update takes the remainder by this count, so it must not be 0.
    if (clip.pictures.empty()) node.Fail("a clip needs pictures");
    return clip;
}

ClipSection<SpriteClip>& Clips() {
    static ClipSection<SpriteClip> clips("sprites", ReadClip);
    return clips;
}

} // namespace

bool SpriteClips::Exists(const std::string& name) {
    return Clips().Find(name);
}
int SpriteClips::Check(List<std::string>& mistakes) {
    return Clips().Check(mistakes);
}

void KitSpriteAnimator::PlayClip(const std::string& name) {
    // An unknown name also stops the running clip; the sprite keeps its picture.
    playing = Clips().Find(name);
    startedAt = Time::Now();
    // Matches no picture, so the call of Update below sets the first one in any case.
    shownPicture = -1;
    if (playing) {
        Update();
    } else {
        Log::Error(Description() + ": there is no clip '" + name + "'");
    }
}

void KitSpriteAnimator::OnEnable() {
    if (!clip.empty()) PlayClip(clip);
}

void KitSpriteAnimator::Update() {
    if (!playing) return;
    int count = static_cast<int>(playing->pictures.size());
    // The small addition helps a time that falls just short: at 4 pictures a second, 0.2499 s
    // gives 0.9996 and would still show picture 0.
    int picture = static_cast<int>((Time::Now() - startedAt) * playing->perSecond + 0.001f);
    // Ends when the last picture appears, not when its time is over: two pictures at 4 a second
    // end at 0.25 s.
    bool ended = !playing->repeats && picture >= count - 1;
    picture = playing->repeats ? picture % count : std::min(picture, count - 1);
    if (picture != shownPicture) {
        shownPicture = picture;
        if (auto sprite = gameObject->GetComponent<KitSprite>()) {
            sprite->SetSprite(playing->pictures[static_cast<std::size_t>(picture)]);
        }
    }
    if (ended) playing = nullptr;
}
