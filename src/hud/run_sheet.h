// Summary of a run: the hero, how the run ended, and the score.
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
    Ref<KitTextLabel> tallies, counts, points; // one line for each part of the score
    Ref<KitTextLabel> finds, advice;
    // Beaten monsters by kind. Those that hide in coins and in walls are counted together.
    Array<Ref<KitTextLabel>, 9> monsters;
    Array<Ref<KitTextLabel>, 3> skills;
    Array<Ref<KitSprite>, 3> worn;
    Ref<GameObject> learned; // where the hero's path and its skills are shown

    void Fill(const RunRecord& record, const std::string& words = ""); // words: advice after a defeat

private:
    void FillPictures(const RunRecord& record);
    void ShowLearned(const RunRecord& record);
    List<Ref<GameObject>> learnedSigns;
};

std::string WayOfRun(const RunRecord& record);
std::string EndOfRun(const RunRecord& record); // in words
Color ColorOfEnd(const RunRecord& record);     // for the text of EndOfRun()
