#include "scene/demos/scene_light.h"

#include "engine/base/clock.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

COMPONENT(SceneLight)
    .field("intensity", &SceneLight::intensity)
    .field("color", &SceneLight::color)
    .order(Order::Panel);
COMPONENT(LightFade)
    .field("seconds", &LightFade::seconds)
    .field("delay", &LightFade::delay)
    .field("targetIntensity", &LightFade::targetIntensity)
    .field("destroyAtEnd", &LightFade::destroyAtEnd);

void SceneLight::Update() {
    constexpr float DarkestNight = 0.85f;
    const float brightness = Clamp01(intensity * (color.r + color.g + color.b) / 3);
    constexpr float Tone = 0.15f; // share of its own colour in the shadow
    gameObject->GetComponent<Renderer>()->SetColor(
        {color.r * Tone, color.g * Tone, color.b * Tone, DarkestNight * (1 - brightness)});
}

void LightFade::Start() {
    startIntensity = gameObject->GetComponent<SceneLight>()->intensity;
    if (delay > 0) gameObject->GetComponent<SceneLight>()->intensity = 0;
}

void LightFade::Update() {
    SceneLight& light = *gameObject->GetComponent<SceneLight>();
    if (delay > 0) {
        delay -= Time::FrameSeconds();
        if (delay <= 0) light.intensity = startIntensity;
    } else if (elapsed < seconds) {
        light.intensity = Lerp(startIntensity, targetIntensity, elapsed / seconds);
        elapsed += Time::FrameSeconds();
    } else if (destroyAtEnd) {
        Destroy(Ref<GameObject>(gameObject));
    }
}
