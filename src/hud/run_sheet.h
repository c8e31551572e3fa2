// A run at a glance: who it was, how it ended, and what counts.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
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
    Ref<KitTextLabel> finds;
    Array<Ref<KitTextLabel>, 9> monsters; // of each kind; who hides in coins and who hides in walls are one
    Array<Ref<KitTextLabel>, 3> skills;
    Array<Ref<KitSprite>, 3> worn;
    Ref<GameObject> learned; // here stand the path that he took and its skills

    void Fill(const RunRecord& record);

private:
    void FillPictures(const RunRecord& record);
    void ShowLearned(const RunRecord& record);
    List<Ref<GameObject>> learnedSigns;
};

std::string FaceOf(const RunRecord& record); // a sprite of "portraits"
std::string WayOfRun(const RunRecord& record);
std::string EndOfRun(const RunRecord& record); // in words
Color ColorOfEnd(const RunRecord& record);     // of these words
