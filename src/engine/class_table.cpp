/*
 * Finds the fields and calls that scenes name, in the tables of classes. A lookup tries a class's
 * own entries first and then its parts in order, modules or a base, with the part's prefix cut
 * off; the part's table searches the same way. So an own entry wins over an equal one of a base.
 */
#include "engine/class_table.h"

std::map<std::string, const ClassTable*>& ClassTable::All() {
    // Inside the function, so that the map exists before the first table registers, while static
    // variables are still being made.
    static std::map<std::string, const ClassTable*> all;
    return all;
}

const ClassTable* ClassTable::Find(const std::string& className) {
    auto found = All().find(className);
    return found == All().end() ? nullptr : found->second;
}

ClassTable::Setter ClassTable::ReadField(const std::string& field, const DataNode& value) const {
    if (auto own = fields.find(field); own != fields.end()) return own->second(value);
    for (const Part& part : parts) {
        if (!field.starts_with(part.prefix)) continue;
        Setter inner = part.table->ReadField(field.substr(part.prefix.size()), value);
        if (!inner) continue;
        // The setter holds copies and finds the part only when called, so it serves any object of
        // this class. For a part "BoardView." the name "BoardView.margin" reaches the inner table
        // as "margin".
        return [part, inner](void* object, Links& links) {
            inner(part.locate(object, part.member.get()), links);
        };
    }
    return nullptr;
}

List<std::string> ClassTable::FieldNames() const {
    List<std::string> names;
    for (const auto& [field, reader] : fields) names.Add(field);
    for (const Part& part : parts) {
        for (const std::string& field : part.table->FieldNames()) names.Add(part.prefix + field);
    }
    return names;
}

bool ClassTable::Send(void* object, const std::string& message, const MessageValue& value) const {
    if (auto own = messages.find(message); own != messages.end()) {
        own->second(object, value);
        return true;
    }
    for (const Part& part : parts) {
        if (message.starts_with(part.prefix) && part.table->Send(part.locate(object, part.member.get()),
                                                                 message.substr(part.prefix.size()), value)) {
            return true;
        }
    }
    return false;
}

bool ClassTable::Answers(const std::string& message) const {
    if (messages.contains(message)) return true;
    for (const Part& part : parts) {
        if (message.starts_with(part.prefix) && part.table->Answers(message.substr(part.prefix.size())))
            return true;
    }
    return false;
}
