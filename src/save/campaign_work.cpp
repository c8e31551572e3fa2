#include "save/campaign_work.h"

#include "save/guarded_files.h"
#include "save/saved_texts.h"

static constexpr const char *textTag = "text", *placeTag = "place", *savedAsTag = "saved-as";

static std::string FileOf(const std::string& campaign) {
    try {
        return campaign.empty() ? "" : SavedTexts::FileOf(SavedFolder::Campaigns, campaign);
    } catch (const Failure&) {
        return ""; // the folder can't be read
    }
}

CampaignWork CampaignWork::Load() {
    if (!GuardedFiles::Exists(File)) return {};
    const std::unique_ptr<SaveKitEntries> entries = GuardedFiles::Read(File);
    const SaveKitEntry* text = entries ? entries->Find(textTag) : nullptr;
    if (!text) throw SaveKitNotFoundException("it holds no campaign");
    const SaveKitEntry* place = entries->Find(placeTag);
    const SaveKitEntry* savedAs = entries->Find(savedAsTag);
    const std::string campaign = savedAs ? ReadEntry<SavedValue<std::string>>(*savedAs) : "";
    return {ReadEntry<SavedValue<std::string>>(*text), place ? ReadEntry<SavedValue<int>>(*place) : 0,
            GuardedFiles::IsVersion(FileOf(campaign), *entries) ? campaign : ""};
}

void CampaignWork::PutAside() {
    GuardedFiles::PutAside(File);
}

bool CampaignWork::Save() const {
    return GuardedFiles::Save(GuardedFiles::Kept::Campaign, File,
                              {BuildEntry<SavedValue<std::string>>(textTag, text),
                               BuildEntry<SavedValue<int>>(placeTag, place),
                               BuildEntry<SavedValue<std::string>>(savedAsTag, savedAs),
                               GuardedFiles::VersionEntry(FileOf(savedAs))});
}
