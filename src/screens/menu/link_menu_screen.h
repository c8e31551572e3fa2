// Pages in the web about the game. A link without an address is not shown.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

#include <string>

class LinkMenuScreen : public Component {
public:
    // Set by scenes.
    List<std::string> addresses;
    List<Ref<GameObject>> links;      // a button for each
    Ref<GameObject> nothingNotice;    // shown when there is none
    Ref<GameObject> restrictedNotice; // shown to restricted accounts

    void Start() override;

    void OpenLink(int number); // from 0
    void Back();
};
