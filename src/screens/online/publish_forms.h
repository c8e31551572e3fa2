// In the editors: the player gives his board or campaign to others, or opens a board of theirs by its code.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/ref.h"

#include <string>

class GameObject;

class PublishForm : public Component {
public:
    bool campaign = false; // set by prefabs: the one in ToOpen.campaignText, else the board in work

    void OpenedBy(const Ref<GameObject>& editor); // who is told when it closes
    void OnGui() override;

private:
    void BeginWithCampaign();
    bool CanBeWon() const;
    void TryPublish();
    Coroutine Publish();
    void Refuse(const std::string& why);

    Ref<GameObject> owner;
    std::string name, note, password; // typed; the password only when the service does not know him yet
    std::string message;
    bool wrongPassword = false, waits = false, refused = false;
};

class BoardCodeForm : public Component {
public:
    void OpenedBy(const Ref<GameObject>& editor);
    void OnGui() override;

private:
    Coroutine Bring();
    void Refuse(const std::string& why);

    Ref<GameObject> owner;
    std::string code;
    std::string message;
    bool waits = false;
};

// A button that is for players with an account: for guests it is dimmed, has a child "Why" with the
// reason, and only tells them where to get one.
class NeedsAccount : public Component {
public:
    void OnEnable() override;
};
