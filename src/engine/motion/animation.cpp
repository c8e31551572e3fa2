#include "engine/motion/animation.h"

#include "engine/base/clock.h"
#include "engine/drawing/drawn.h"
#include "engine/motion/clip_file.h"
#include "engine/motion/sprite_animator.h"
#include "engine/objects/field_value.h"
#include "engine/objects/world.h"
#include "engine/program/app.h"

#include <algorithm>
#include <cmath>

COMPONENT(Animation)
    .field("clip", &Animation::clip, ObjectClips::Exists)
    .field("speed", &Animation::speed)
    .message("Play", &Animation::Play)
    .message("Stop", &Animation::Stop);

namespace {

// The changes of one property: its values by time.
struct Track {
    std::vector<std::pair<float, Vector3>> keys;

    Vector3 At(float time) const {
        auto next = std::ranges::upper_bound(keys, time, {}, [](const auto& key) { return key.first; });
        if (next == keys.begin()) return keys.front().second;
        auto before = next - 1;
        if (next == keys.end()) return before->second;
        return Vector3::Lerp(before->second, next->second,
                             (time - before->first) / (next->first - before->first));
    }
};

Vector3 ReadNumbers(const std::string& name, const DataNode& node) {
    if (node.kind == DataNode::Kind::List) return FieldValues::ReadVector(node, 3);
    float number = node.AsFloat();
    return name == "turn" ? Vector3{0, 0, number} : Vector3{number, number, number};
}

} // namespace

struct ObjectClip {
    Track move, turn, scale, alpha;
    float seconds = 0;
    enum class Then { Stop, Repeat, Remove } then = Then::Stop;
};

namespace {

ObjectClip ReadClip(const DataNode& node) {
    ObjectClip clip;
    for (const DataNode& key : node.Get("keys").items) {
        float at = key.Get("at").AsFloat();
        if (at < clip.seconds) key.Fail("the keys of a clip stand in the order of their time");
        clip.seconds = at;
        for (const auto& [name, value] : key.entries) {
            if (name == "at") continue;
            Track* track = name == "move"    ? &clip.move
                           : name == "turn"  ? &clip.turn
                           : name == "scale" ? &clip.scale
                           : name == "alpha" ? &clip.alpha
                                             : nullptr;
            if (!track) value.Fail("a key has only: at, move, turn, scale, alpha");
            track->keys.emplace_back(at, ReadNumbers(name, value));
        }
    }
    if (!(clip.seconds > 0)) node.Fail("a clip needs a key later than 0");
    if (const DataNode* then = node.Find("then")) {
        if (then->AsText() != "repeat" && then->text != "remove")
            then->Fail("after a clip: repeat or remove");
        clip.then = then->text == "repeat" ? ObjectClip::Then::Repeat : ObjectClip::Then::Remove;
    }
    return clip;
}

ClipSection<ObjectClip> clips("objects", ReadClip);
std::vector<Ref<Animation>> playingNow;

} // namespace

// Called right before drawing. So the code that made the object has placed it, and it is never visible
// without its animation.
void Animation::AdvanceAll() {
    for (std::size_t i = 0, count = playingNow.size(); i < count; ++i) {
        if (Animation* animation = playingNow[i].Try(); animation && animation->playing) animation->Advance();
    }
    std::erase_if(playingNow, [](const Ref<Animation>& one) { return !one || !one->playing; });
}
[[maybe_unused]] const bool advances =
    (World::AddStep(World::Step::BeforeDrawing, Animation::AdvanceAll), true);

bool ObjectClips::Exists(const std::string& name) {
    return clips.Find(name);
}
int ObjectClips::Check(List<std::string>& mistakes) {
    return clips.Check(mistakes);
}

static const bool checksClips = App::AddCheck([](List<std::string>& mistakes) {
    int all = ObjectClips::Check(mistakes) + SpriteClips::Check(mistakes);
    return std::to_string(all) + " clips";
});

void Animation::OnEnable() {
    if (!clip.empty()) Play(clip);
}

void Animation::Play(const std::string& name) {
    Stop();
    playing = clips.Find(name);
    if (!playing) return Log::Error(Description() + ": there is no clip '" + name + "'");
    age = speed < 0 ? playing->seconds : 0;
    if (std::ranges::count(playingNow, Ref<Animation>(this)) == 0) playingNow.emplace_back(this);
}

void Animation::Stop() {
    if (playing && !playing->alpha.keys.empty()) Fade(1);
    playing = nullptr;
    displacement = nullptr;
}

void Animation::Advance() {
    if (!displacement) displacement = std::make_unique<Displacement>(gameObject->transform);
    age += Time::FrameSeconds() * speed;
    const bool ended = speed < 0 ? age < 0.0005f : age >= playing->seconds - 0.0005f;
    if (ended && playing->then != ObjectClip::Then::Repeat) {
        if (playing->then == ObjectClip::Then::Stop) return Stop();
        Destroy(Ref<GameObject>(gameObject));
    }
    Show();
}

void Animation::Show() {
    float time = playing->then == ObjectClip::Then::Repeat ? std::fmod(age, playing->seconds) : age;
    if (time < 0) time += playing->seconds;
    Displacement::Share share;
    if (!playing->move.keys.empty()) share.position = playing->move.At(time);
    if (!playing->scale.keys.empty()) share.factor = playing->scale.At(time);
    if (!playing->turn.keys.empty()) share.turn = Quaternion::Euler(playing->turn.At(time));
    displacement->Set(share);
    if (!playing->alpha.keys.empty()) Fade(playing->alpha.At(time).x);
}

void Animation::Fade(float alpha) {
    for (const Ref<Drawn>& seen : gameObject->GetComponentsInChildren<Drawn>(true)) seen->SetFade(alpha);
}
