#include "save/campaign_work.h"

#include "save/guarded_files.h"
#include "save/kit/save_kit.h"

namespace {

constexpr const char *textFile = "work.campaign?tag=text", *placeFile = "work.campaign?tag=place";

} // namespace

CampaignWork CampaignWork::Load() {
    CampaignWork work;
    if (!SaveKitApi::Exists("work.campaign")) return work;
    GuardedFiles::Try("the campaign in work was not read", [&] {
        work.place = SaveKitApi::Load<int>(placeFile);
        work.text = SaveKitApi::Load<std::string>(textFile);
    });
    return work;
}

bool CampaignWork::Save() const {
    return GuardedFiles::Try("the campaign in work was not kept", [&] {
        SaveKitApi::SaveValue(text, textFile);
        SaveKitApi::SaveValue(place, placeFile);
    });
}
