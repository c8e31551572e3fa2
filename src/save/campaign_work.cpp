#include "save/campaign_work.h"

#include "save/guarded_files.h"

static constexpr const char *file = "work.campaign", *textTag = "text", *placeTag = "place",
                            *savedAsTag = "saved-as";

CampaignWork CampaignWork::Load() {
    if (!GuardedFiles::Exists(file)) return {};
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(file);
    const SaveKitEntry* text = entries ? entries->Find(textTag) : nullptr;
    if (!text) throw SaveKitNotFoundException("it holds no campaign");
    const SaveKitEntry* place = entries->Find(placeTag);
    const SaveKitEntry* savedAs = entries->Find(savedAsTag);
    return {ReadEntry<SavedValue<std::string>>(*text), place ? ReadEntry<SavedValue<int>>(*place) : 0,
            savedAs ? ReadEntry<SavedValue<std::string>>(*savedAs) : ""};
}

void CampaignWork::PutAside() {
    GuardedFiles::PutAside(file);
}

bool CampaignWork::Save() const {
    return GuardedFiles::Save(GuardedFiles::Kept::Campaign, file,
                              {BuildEntry<SavedValue<std::string>>(textTag, text),
                               BuildEntry<SavedValue<int>>(placeTag, place),
                               BuildEntry<SavedValue<std::string>>(savedAsTag, savedAs)});
}
