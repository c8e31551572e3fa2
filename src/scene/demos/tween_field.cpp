// Moves 1500 cubes. Each starts a new move every second, towards a place that moves in waves around its home.
#include "engine/base/clock.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "scene/demos/gradient_noise.h"
#include "scene/demos/space.h"
#include "scene/demos/timeline.h"

// Start gives each cube one timeline of one second that blends between two places. SendAround only
// rewrites those two places and restarts the timeline, and Update advances it. The timelines hold
// references into the list of cubes, so the list must keep its size after Start.
class TweenStressField : public Component {
public:
    void Start() override {
        cubes.resize(Count);
        for (int i = 0; i < Count; ++i) {
            Cube& cube = cubes[i];
            cube.object = CreateObject("Cube");
            // Homes lie 0.1 apart along x and in ten rows along z: cube 25 stands at x = -7.5, z =
            // 5.
            cube.home = {static_cast<float>(i) * 0.1f - 10, 0, static_cast<float>(i % 10)};
            cube.object->transform.SetPosition(cube.home);
            cube.move.Add({.seconds = 1, .show = [&cube](float t) {
                               cube.object->transform.SetPosition(cube.from + (cube.to - cube.from) * t);
                           }});

            const Ref<GameObject> picture = CreateObject("Picture");
            const float hue = static_cast<float>(i) / Count;
            picture->AddComponent<Renderer>()->shape = Renderer::Shape::Cube;
            picture->GetComponent<Renderer>()->SetColor({1 - hue, 0.5f + hue / 2, 0.4f + hue / 2, 1});
            picture->AddComponent<SpacePicture>()->shows = cube.object;
        }
        StartCoroutine(SendAround());
    }

    void Update() override {
        for (Cube& cube : cubes) cube.move.Advance(Time::FrameSeconds());
    }

private:
    static constexpr int Count = 1500;
    struct Cube {
        Ref<GameObject> object;
        Vector3 home, from, to;
        Timeline move;
    };

    Coroutine SendAround() {
        constexpr float Reach = 100;
        while (true) {
            for (Cube& cube : cubes) {
                const Vector3 away = {noise.Noise(noiseTime * 0.1365143f),
                                      noise.Noise(noiseTime * 0.3365143f), noise.Noise(noiseTime * 2.5564f)};
                // Each move begins where the cube is now and not at its home, so it goes on
                // without a leap even if the last move was cut short.
                cube.from = cube.object->transform.Position();
                cube.to = cube.home + away * Reach;
                cube.move.Restart();
                // Advancing inside the loop gives neighbouring cubes different noise. With frames
                // of 0.02 s each cube adds 2, so one round adds 3000.
                noiseTime += Time::FrameSeconds() * 100;
            }
            co_await Seconds(1);
        }
    }

    List<Cube> cubes;
    GradientNoise noise;
    float noiseTime = 0;
};

COMPONENT(TweenStressField);
