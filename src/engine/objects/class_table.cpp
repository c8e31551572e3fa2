/*
 * Keeps the tables of registered classes by name and resolves field and message names in them. A
 * lookup tries the class's own entries first, then passes the rest of the name to its parts, which
 * are modules and base classes. When a value is stored or a message sent, the Locate function of
 * each part turns the address of the object into that of the part, so the last function gets the
 * type it expects.
 */
#include "engine/objects/class_table.h"

std::map<std::string, const ClassTable*>& ClassTable::All() {
    // Created at first use, because static objects of other files register here in an order that
    // is not fixed.
    static std::map<std::string, const ClassTable*> all;
    return all;
}

void ClassTable::Register(const char* className) {
    name = className;
    All()[name] = this;
}

void ClassTable::AddField(const char* fieldName, Member member, Locate locate, Read read, Exists exists) {
    fields[fieldName] = {member, locate, read, exists};
}

void ClassTable::AddMessage(const char* messageName, Member method, Call call) {
    messages[messageName] = {method, call};
}

void ClassTable::AddPart(std::string prefix, const ClassTable& table, Locate locate, Member member) {
    parts.push_back({std::move(prefix), &table, locate, member});
}

const ClassTable* ClassTable::Find(const std::string& className) {
    auto found = All().find(className);
    return found == All().end() ? nullptr : found->second;
}

FieldSetter ClassTable::ReadField(const std::string& field, const DataNode& value) const {
    // Wraps a setter so that it takes the address of the enclosing object. For BoardView.margin
    // two wraps nest: the outer one locates the module, the inner one margin in it.
    auto within = [](Locate locate, const Member& member, FieldSetter set) -> FieldSetter {
        return [=](void* object, Links& links) { set(locate(object, member), links); };
    };
    if (auto own = fields.find(field); own != fields.end()) {
        const auto& [member, locate, read, exists] = own->second;
        FieldSetter set = read(value);
        if (exists && !value.text.empty() && !exists(value.text))
            value.Fail("there is no " + field + " '" + value.text + "'");
        return within(locate, member, std::move(set));
    }
    for (const Part& part : parts) {
        if (!field.starts_with(part.prefix)) continue;
        // The prefix of a base class is empty, so it is asked for each name that gets here. Null
        // lets the next part try.
        FieldSetter inner = part.table->ReadField(field.substr(part.prefix.size()), value);
        if (inner) return within(part.locate, part.member, std::move(inner));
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
    // Own messages come first, so a class can replace one of its base class.
    if (auto own = messages.find(message); own != messages.end()) {
        own->second.call(object, own->second.method, value);
        return true;
    }
    for (const Part& part : parts) {
        if (message.starts_with(part.prefix) &&
            part.table->Send(part.locate(object, part.member), message.substr(part.prefix.size()), value)) {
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
