// Forms of the editors: the player publishes a board or campaign, or opens one of other players by its code.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/ref.h"
#include "screens/online/online_service.h"

#include <string>

class GameObject;

class PublishForm : public Component {
public:
    bool campaign = false; // set by prefabs: publishes ToOpen.campaignText; false: the board in work

    void OpenedBy(const Ref<GameObject>& editor); // `editor` gets a message when the form closes
    void OnGui() override;

private:
    void BeginWithCampaign();
    Publication Board() const;
    Publication Campaign() const;
    bool CanBeWon() const;
    void TryPublish();
    Coroutine Publish();
    Coroutine SendText();
    Coroutine TellOfLast();
    void Refuse(const std::string& why);

    Ref<GameObject> owner;
    std::string name, note, password; // typed; the password only if the player is not signed in
    std::string message;
    bool asksPassword = false, waits = false, refused = false;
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

// A button for players with an account. For guests it is dimmed, shows the reason in its child "Why", and a
// press only says where to get an account.
class NeedsAccount : public Component {
public:
    void OnEnable() override;
};
