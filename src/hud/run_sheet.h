// A run at a glance: who it was, how it ended, and what counts.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "rules/run/run_record.h"

class KitSprite;
class KitTextLabel;

class RunSheet : public Component {
public:
    // Set by scenes.
    Ref<KitSprite> portrait;
    Ref<KitTextLabel> name, hero, way, end, score;
    Ref<KitTextLabel> tallies, counts, points; // one line for each thing that counts
    Array<Ref<KitSprite>, 3> worn;

    void Fill(const RunRecord& record);
};

std::string EndOfRun(const RunRecord& record); // in words
