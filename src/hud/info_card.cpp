#include "hud/info_card.h"

#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "ui/scene_parts.h"

COMPONENT(InfoCard)
    .field("title", &InfoCard::title)
    .field("labels", &InfoCard::labels)
    .field("picture", &InfoCard::picture)
    .field("warning", &InfoCard::warning);

void InfoCard::Fill(const List<int>& numbers) {
    int next = 0;
    for (const Ref<KitTextLabel>& label : labels) {
        std::string text = label->GetText();
        for (std::size_t place; next < numbers.Count() && (place = text.find('#')) != std::string::npos;) {
            text.replace(place, 1, ToText(numbers[next++]));
        }
        Write(label, text);
    }
}
