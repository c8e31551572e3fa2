#include "hud/name_entry.h"

#include "audio/audio_kit.h"
#include "data/levels/separators.h"
#include "data/levels/text_rules.h"
#include "data/state/in_play.h"
#include "engine/objects/class_table.h"
#include "rules/run/hero_names.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(NameEntry)
    .field("panel", &NameEntry::panel)
    .field("input", &NameEntry::input)
    .field("message", &NameEntry::message)
    .message("Suggest", &NameEntry::Suggest);

static std::string MadeUpName() {
    RandomSource random(Random::NewSeed());
    return MadeUpHeroName(random);
}

void NameEntry::Ask(const std::string& proposal) {
    // The proposal may be the name of a guest, which can have any characters, and no others.
    const std::string name = Separators::Without(proposal, Separators::OfRecordFields);
    input->SetText(TextRules::IsBlank(name) ? MadeUpName() : name);
    const char* fault = FaultOfHeroName(input->Text()); // other boards allow longer names
    Write(message, fault ? fault : "");
    Panels::Open({.object = panel, .stays = true});
    input->Focus();
}

void NameEntry::Suggest() {
    AudioKit::Play("click");
    input->SetText(MadeUpName());
    input->Focus();
    Write(message, "");
}

bool NameEntry::Accept() {
    if (const char* fault = FaultOfHeroName(input->Text())) {
        AudioKit::Play("refuse");
        Write(message, fault);
        return false;
    }
    InPlay.hero.name = input->Text();
    AudioKit::Play("blessing");
    Panels::Close();
    return true;
}
