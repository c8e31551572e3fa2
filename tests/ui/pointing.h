// A camera and a pointer for tests that press or point at objects.
#pragma once

#include "engine/drawing/camera.h"
#include "engine/frames.h"
#include "engine/input/collider.h"
#include "project_folder.h"

class PointingTest : public WorldTest {
protected:
    Ref<GameObject> eye = CreateObject("Eye");

    PointingTest() {
        InputEvents::ReadBindings(DataNode::ReadFile(PROJECT_FOLDER "/assets/project.yaml"));
        // Moves the time on, so that no press counts as the second one of a press in the test before.
        static double day = 0;
        Time::Advance(day += 1000);
        eye->transform.SetPosition({0, 0, -500});
        eye->AddComponent<Camera>();
        Move(900, 600);
    }

    // An object of 100 x 40 pixels with its centre at this place.
    static Ref<GameObject> MakeBox(const std::string& name, Vector3 place) {
        auto object = CreateObject(name);
        object->transform.SetPosition(place);
        object->AddComponent<BoxCollider>()->size = {100, 40, 0.2f};
        return object;
    }

    // Each of these functions takes one frame.
    static void Move(float x, float y) {
        InputEvents::PointerMoved({x, y});
        RunFrames(1);
    }
    static void Press() {
        InputEvents::MouseButtonChanged(MouseButton::Left, true);
        RunFrames(1);
    }
    static void Release() {
        InputEvents::MouseButtonChanged(MouseButton::Left, false);
        RunFrames(1);
    }
    static void Tap() {
        Press();
        Release();
    }
};
