/*
 * Splits save content into entries, changes them, and builds and opens single ones. An entry is a
 * start byte, the tag, a 32-bit length, and a body of type keys, value and closing byte.
 * SaveKitScanner finds the borders from the lengths; SaveKitEntries uses it on content in good
 * order, FindWholeEntries on damaged content. BuildEntry and OpenEntry mirror each other, so a new
 * layout would have to be made in both and in the scanner.
 */
#include "save/kit/save_kit_entries.h"

#include "save/kit/save_kit_cipher.h"

#include <algorithm>
#include <cctype>

bool SaveKitScanner::Next() {
    if (rest.empty()) return false;
    if (static_cast<std::uint8_t>(rest[0]) != SaveKey::EntryStart) {
        throw SaveKitCorruptDataException("something else stands where a saved value should begin");
    }
    SaveKitReader reader(rest.substr(1));
    std::int32_t length;
    try {
        entry.tag = reader.ReadText();
        length = reader.Read<std::int32_t>();
    } catch (const SaveKitCorruptDataException&) {
        // The content ended within the tag or the length. Emptying `rest` makes later calls return
        // false too, with `cutOff` still set.
        cutOff = true;
        rest = {};
        return false;
    }
    if (length < 0) throw SaveKitCorruptDataException("a saved value has a negative length");
    // With a length of 100 but 40 bytes left, the body gets those 40 and the call still returns
    // true, so callers must check `cutOff`.
    cutOff = static_cast<std::size_t>(length) > reader.Left();
    entry.body = reader.Take(std::min<std::size_t>(length, reader.Left()));
    entry.bytes = rest.substr(0, rest.size() - reader.Left());
    rest.remove_prefix(entry.bytes.size());
    return true;
}

bool SaveKitScanner::Seek(std::string_view tag) {
    while (Next()) {
        if (entry.tag == tag) return true;
    }
    return false;
}

SaveKitEntries::SaveKitEntries(std::string content) {
    // The text must be in the deque before the scan, as the entries point into it. A deque leaves
    // its elements in place when it grows at the end.
    SaveKitScanner scanner(texts.emplace_back(std::move(content)));
    while (scanner.Next()) {
        if (!scanner.cutOff) entries.push_back(scanner.entry);
    }
    truncated = scanner.cutOff;
}

// The pointer is good until the next Put or Remove. If a tag occurs twice, the first entry counts.
const SaveKitEntry* SaveKitEntries::Find(std::string_view tag) const {
    auto found = std::ranges::find(entries, tag, &SaveKitEntry::tag);
    return found == entries.end() ? nullptr : &*found;
}

// Expects one whole entry, as BuildEntry makes it.
void SaveKitEntries::Put(std::string text) {
    SaveKitScanner scanner(texts.emplace_back(std::move(text)));
    scanner.Next();
    auto old = std::ranges::find(entries, scanner.entry.tag, &SaveKitEntry::tag);
    if (old == entries.end()) {
        entries.push_back(scanner.entry);
    } else {
        // Putting a new C into A B C gives C A B: the entries before the old one move back by one
        // and keep their order.
        std::rotate(entries.begin(), old, old + 1);
        entries.front() = scanner.entry;
    }
}

void SaveKitEntries::Remove(std::string_view tag) {
    auto old = std::ranges::find(entries, tag, &SaveKitEntry::tag);
    if (old != entries.end()) entries.erase(old);
}

std::string SaveKitEntries::Content() const {
    std::size_t length = 0;
    for (const SaveKitEntry& entry : entries) length += entry.bytes.size();
    std::string content;
    content.reserve(length);
    for (const SaveKitEntry& entry : entries) content += entry.bytes;
    return content;
}

List<std::string> FindWholeEntries(std::string_view content) {
    const auto isWhole = [](SaveKitScanner& scanner) {
        try {
            // A start byte can occur by chance inside a value, so the tag must consist of letters
            // and digits, and the body must end with the closing byte.
            return scanner.Next() && !scanner.cutOff && !scanner.entry.tag.empty() &&
                   std::ranges::all_of(scanner.entry.tag, [](unsigned char c) { return std::isalnum(c); }) &&
                   scanner.entry.body.ends_with(static_cast<char>(SaveKey::Terminator));
        } catch (const SaveKitCorruptDataException&) {
            return false;
        }
    };
    List<SaveKitEntry> found, inside;
    const char* end = content.data(); // of the last one in `found`
    while (!content.empty()) {
        SaveKitScanner scanner(content);
        if (isWhole(scanner)) {
            const bool isInside = content.data() < end;
            (isInside ? inside : found).Add(scanner.entry);
            if (!isInside) end = content.data() + scanner.entry.bytes.size();
        }
        // Goes on to the next start byte, not to the end of the entry just found; this is how
        // nested entries are seen.
        content.remove_prefix(1);
        content.remove_prefix(std::min(content.find(static_cast<char>(SaveKey::EntryStart)), content.size()));
    }
    // `found` grows in this loop, so of several nested entries with the same tag, the first wins.
    for (const SaveKitEntry& entry : inside) {
        if (std::ranges::count(found, entry.tag, &SaveKitEntry::tag) == 0) found.Add(entry);
    }
    List<std::string> texts;
    for (const SaveKitEntry& entry : found) texts.Add(std::string(entry.bytes));
    return texts;
}

std::string BuildEntry(std::string_view tag, std::span<const std::uint8_t> keys, std::string_view value,
                       const std::string* password) {
    // Declared outside the condition because `value` may point into it until the end.
    SaveKitWriter enciphered;
    if (password) {
        enciphered.WriteBlock(SaveKitCipher::Encipher(*password, value));
        value = enciphered.bytes;
    }
    // A single int32 gives 1 + 4 + 1 = 6. Encrypted, its 4 bytes become a block of 32 with 4 bytes
    // of length before it: 1 + 1 + 36 + 1 = 39.
    const std::size_t length = (password ? 1 : 0) + keys.size() + value.size() + 1;
    SaveKitWriter entry;
    entry.bytes.reserve(tag.size() + length + 10);
    entry.Write(SaveKey::EntryStart);
    entry.WriteText(tag);
    entry.WriteCount(length);
    if (password) entry.Write(SaveKey::Encrypted);
    for (std::uint8_t key : keys) entry.Write(key);
    entry.bytes += value;
    entry.Write(SaveKey::Terminator);
    return std::move(entry.bytes);
}

SaveKitReader OpenEntry(const SaveKitEntry& entry, std::span<const std::uint8_t> keys,
                        const std::string& password, std::string& deciphered) {
    SaveKitReader reader(entry.body);
    bool encrypted = false;
    std::vector<std::uint8_t> found;
    while (true) {
        std::uint8_t key = reader.Read<std::uint8_t>();
        if (key == SaveKey::Terminator) continue;
        if (key == SaveKey::Encrypted) {
            encrypted = true;
            continue;
        }
        if (key > SaveKey::LastCollection)
            throw SaveKitCorruptDataException("a saved value has an impossible type");
        found.push_back(key);
        // A dictionary has two further keys, the value's first: 0x52, 2, 1 maps texts to int32.
        // Without this read the loop would end at the 2 and leave the 1 in the value.
        if (key == SaveKey::Dictionary) found.push_back(reader.Read<std::uint8_t>());
        if (key < SaveKey::Array) break;
    }
    // Compared before deciphering, so a wrong type is reported whatever the password is.
    if (!std::ranges::equal(found, keys)) {
        throw SaveKitTypeMismatchException("'" + std::string(entry.tag) + "' holds another type");
    }
    if (!encrypted) return reader;
    deciphered = SaveKitCipher::Decipher(password, reader.ReadBlock());
    return SaveKitReader(deciphered);
}
