#include "project_folder.h"
#include "save/kit/save_kit.h"

#include "engine/base/preferences.h"
#include "save/kit/base64.h"
#include "save/save_folder.h"

#include <cstdio>

namespace {

class SaveKitTest : public SaveFolderTest {};

std::string Hex(std::string_view bytes) {
    std::string text;
    char digits[4];
    for (unsigned char byte : bytes) {
        std::snprintf(digits, sizeof digits, "%02X ", byte);
        text += digits;
    }
    if (!text.empty()) text.pop_back();
    return text;
}

std::string TagsIn(const std::string& identifier) {
    std::string content = SaveKitApi::LoadBytes(identifier), tags;
    for (SaveKitScanner scanner(content); scanner.Next();) tags += scanner.entry.tag;
    return tags;
}

// Compares with a file that was written once and never changes. Old files must stay readable, and the format
// must stay the same.
template<class Shape> void ExpectKept(const std::string& name, const typename Shape::Type& value) {
    SCOPED_TRACE(name);
    std::string path = PROJECT_FOLDER "/tests/save/files/" + name + ".save";
    std::string entry = BuildEntry<Shape>(name, value);
    if (std::getenv("COVERFELL_WRITE_FILES")) Files::Replace(path, entry);
    EXPECT_EQ(SaveKitApi::LoadAs<Shape>(path + "?tag=" + name), value);
    EXPECT_EQ(Hex(Files::Read(path)), Hex(entry));
}

TEST_F(SaveKitTest, FilesOfEachTypeAreReadAndWrittenAsBefore) {
    ExpectKept<SavedValue<std::uint8_t>>("byte", 200);
    ExpectKept<SavedValue<std::string>>("text", std::string(300, 'x') + "größer");
    ExpectKept<SavedValue<std::int32_t>>("int32", -70'000);
    ExpectKept<SavedValue<std::uint32_t>>("uint32", 4'000'000'000);
    ExpectKept<SavedValue<std::int16_t>>("int16", -300);
    ExpectKept<SavedValue<std::uint16_t>>("uint16", 60'000);
    ExpectKept<SavedValue<float>>("float", 1.5f);
    ExpectKept<SavedValue<std::int64_t>>("int64", -5'000'000'000);
    ExpectKept<SavedValue<double>>("double", 0.1);
    ExpectKept<SavedValue<bool>>("boolean", true);
    ExpectKept<SavedValue<Vector2>>("vector2", {1, -2});
    ExpectKept<SavedValue<Vector3>>("vector3", {1, -2, 3});
    ExpectKept<SavedValue<Vector4>>("vector4", {1, -2, 3, -4});
    ExpectKept<SavedValue<Color>>("color", {0.25f, 0.5f, 0.75f, 1});
    ExpectKept<SavedValue<Quaternion>>("quaternion", {0, 1, 0, 0});
    ExpectKept<SavedValue<SavedPicture>>("picture", {"not a picture", 0, 2, 1, 0.5f});
    ExpectKept<SavedValue<char16_t>>("character", u'€');
    ExpectKept<SavedValue<std::uint64_t>>("uint64", 18'000'000'000'000'000'000u);
    ExpectKept<SavedValue<Color32>>("color32", {1, 2, 3, 4});
    ExpectKept<SavedArray<std::string>>("array", {"one", "", "three"});
    ExpectKept<SavedGrid<std::int32_t>>("grid", {{1, 2, 3}, {4, 5, 6}});
    ExpectKept<SavedDictionary<std::string, std::int32_t>>("dictionary", {{"a", 1}, {"b", 2}});
    ExpectKept<SavedList<bool>>("list", {true, false, true});
    ExpectKept<SavedList<float, SaveKey::HashSet>>("hashset", {1, 2});
    ExpectKept<SavedList<char16_t, SaveKey::Queue>>("queue", {u'a', u'ß', u'€'});
    ExpectKept<SavedList<std::int32_t, SaveKey::Stack>>("stack", {1, 2, 3});
    ExpectKept<SavedList<SavedPicture>>("pictures", {{"one", 1, 1, 0, 0}, {"", 0, 0, 0, 0}});
}

TEST_F(SaveKitTest, TheFormatIsTheSameToTheByte) {
    EXPECT_EQ(Hex(BuildEntry<SavedValue<int>>("ab", 5)), "7E 02 61 62 06 00 00 00 02 05 00 00 00 7B");
    EXPECT_EQ(Hex(BuildEntry<SavedValue<bool>>("ab", true)), "7E 02 61 62 03 00 00 00 09 01 7B");
    EXPECT_EQ(Hex(BuildEntry<SavedArray<int>>("", List<int>{1, 2})),
              "7E 00 0F 00 00 00 51 02 02 00 00 00 01 00 00 00 02 00 00 00 7B");
    EXPECT_EQ(
        Hex(BuildEntry<SavedGrid<bool>>("", List<List<bool>>{{true, false, true}, {false, true, false}})),
        "7E 00 15 00 00 00 51 09 02 00 00 00 01 00 00 00 02 00 00 00 01 00 01 00 01 00 7B");
    EXPECT_EQ(Hex(BuildEntry<SavedList<std::string>>("", List<std::string>())),
              "7E 00 08 00 00 00 53 01 01 00 00 00 00 7B");
    EXPECT_EQ(Hex(BuildEntry<SavedValue<std::string>>(std::string(128, 'a'), "").substr(0, 4)),
              "7E 80 01 61");
}

TEST_F(SaveKitTest, AReplacedValueMovesToTheFrontAndOthersStay) {
    for (const char* tag : {"a", "b", "c"})
        SaveKitApi::SaveValue(std::string(tag), "deep/file.x?tag=" + std::string(tag));
    SaveKitApi::SaveValue(7, "deep/file.x?tag=b");
    SaveKitApi::SaveValue(8, "deep/file.x?TAG=d");
    EXPECT_EQ(TagsIn("deep/file.x"), "bacd");
    EXPECT_EQ(SaveKitApi::Load<int>("deep/file.x?tag=b"), 7);
    EXPECT_EQ(SaveKitApi::Load<std::string>("deep/file.x?tag=c"), "c");

    SaveKitApi::Delete("deep/file.x?tag=a");
    SaveKitApi::Delete("deep/file.x?tag=none");
    EXPECT_EQ(TagsIn("deep/file.x"), "bcd");
    SaveKitApi::SaveValue(1, "deep/file.x"); // a value without a tag replaces the whole file
    EXPECT_EQ(TagsIn("deep/file.x"), "");
    EXPECT_EQ(SaveKitApi::Load<int>("deep/file.x"), 1);
}

TEST_F(SaveKitTest, ErrorsSayWhatIsWrongAndChangeNothing) {
    SaveKitApi::SaveValue(5, "file?tag=ab");
    EXPECT_THROW(SaveKitApi::Load<bool>("file?tag=ab"), SaveKitTypeMismatchException);
    EXPECT_THROW(SaveKitApi::LoadArray<int>("file?tag=ab"), SaveKitTypeMismatchException);
    EXPECT_THROW(SaveKitApi::Load<int>("file?tag=AB"), SaveKitNotFoundException);
    EXPECT_THROW(SaveKitApi::Load<int>("none?tag=ab"), SaveKitNotFoundException);
    EXPECT_FALSE(SaveKitApi::Exists("none?tag=ab"));

    SaveKitApi::SaveBytes("raw bytes", "raw");
    EXPECT_THROW(SaveKitApi::Exists("raw?tag=ab"), SaveKitCorruptDataException);
    EXPECT_THROW(SaveKitApi::SaveValue(5, "raw?tag=ab"), SaveKitCorruptDataException);
    EXPECT_EQ(SaveKitApi::LoadBytes("raw"), "raw bytes");
}

TEST_F(SaveKitTest, AnIncompleteEndIsCopiedAndNewValuesCanBeRead) {
    SaveKitApi::SaveValue(std::string("first"), "file?tag=a");
    SaveKitApi::SaveValue(std::string("second"), "file?tag=b");
    std::string whole = SaveKitApi::LoadBytes("file");
    for (std::size_t missing : {3, 10, 15}) { // ends in the value, in the header, in the tag
        std::string cut = whole.substr(0, whole.size() - missing);
        SaveKitApi::SaveBytes(cut, "file");
        EXPECT_EQ(SaveKitApi::Load<std::string>("file?tag=a"), "first");
        SaveKitApi::SaveValue(3, "file?tag=c");
        EXPECT_EQ(SaveKitApi::Load<int>("file?tag=c"), 3);
        EXPECT_EQ(TagsIn("file"), "ac");
    }
    EXPECT_EQ(SaveKitApi::LoadBytes("file.damaged"), whole.substr(0, whole.size() - 3));
    EXPECT_TRUE(SaveKitApi::Exists("file.damaged-3"));
}

TEST_F(SaveKitTest, EncryptedValuesNeedTheirPasswordAndDetectDamage) {
    List<std::string> secrets = {"one", "two"};
    SaveKitApi::SaveList(secrets, "file?tag=a&encrypt=true&password=moss");
    SaveKitApi::SaveList(secrets, "other?tag=a&encrypt=true&password=moss");
    std::string content = SaveKitApi::LoadBytes("file");
    EXPECT_EQ(content.find("one"), content.npos);
    EXPECT_NE(content, SaveKitApi::LoadBytes("other")); // the same values give different bytes each time
    EXPECT_EQ(SaveKitApi::LoadList<std::string>("file?tag=a&password=moss"), secrets);
    EXPECT_THROW(SaveKitApi::LoadList<std::string>("file?tag=a"), SaveKitCorruptDataException);
    content[content.size() - 4] ^= 1;
    SaveKitApi::SaveBytes(content, "file");
    EXPECT_THROW(SaveKitApi::LoadList<std::string>("file?tag=a&password=moss"), SaveKitCorruptDataException);
}

TEST_F(SaveKitTest, PreferencesCanHoldValuesToo) {
    SaveKitApi::SaveValue(5, "a/key?tag=x&location=playerprefs");
    SaveKitApi::SaveValue(6, "a/key?tag=y&location=playerprefs");
    SaveKitApi::Rename("a/key?location=playerprefs", "new?location=playerprefs");
    EXPECT_EQ(SaveKitApi::Load<int>("new?tag=y&location=playerprefs"), 6);
    EXPECT_FALSE(SaveKitApi::Exists("a/key?location=playerprefs"));
    SaveKitApi::Rename("new?location=playerprefs", "new?location=playerprefs");
    EXPECT_THROW(SaveKitApi::Rename("new?location=playerprefs", "new"), SaveKitUsageException);
    EXPECT_EQ(SaveKitApi::Load<int>("new?tag=x&location=playerprefs"), 5);
    Preferences::SetText("plain", "not Base64!");
    EXPECT_TRUE(SaveKitApi::Exists("plain?location=playerprefs"));

    std::string first = BuildEntry<SavedValue<int>>("x", 1), second = BuildEntry<SavedValue<int>>("y", 2);
    Preferences::SetText("new",
                         Base64::Encode(first) + "\n" + Base64::Encode(second) + Base64::Encode({"\0\0", 2}));
    EXPECT_EQ(SaveKitApi::LoadBytes("new?location=playerprefs"), first + second);
    SaveKitApi::Delete("new?location=playerprefs");
    EXPECT_EQ(SaveKitApi::LoadBytes("new?location=playerprefs"), "");
}

TEST_F(SaveKitTest, FilesAndFoldersCanBeListedRenamedAndDeleted) {
    SaveKitApi::SaveBytes("1", "maps/b");
    SaveKitApi::SaveBytes("2", "maps/a");
    SaveKitApi::SaveBytes("3", "maps/inner/c");
    EXPECT_EQ(SaveKitApi::ListFiles("maps/"), (List<std::string>{"a", "b"}));
    EXPECT_EQ(SaveKitApi::ListFolders("maps/"), List<std::string>{"inner"});
    SaveKitApi::Rename("maps/a", "new/place/a");
    SaveKitApi::Rename("maps/", "old/");
    SaveKitApi::Rename("none", "nothing");
    SaveKitApi::Rename("old/b", "old/b");
    EXPECT_THROW(SaveKitApi::Rename("old/b", "new/place/a"), FileAccessDenied);
    EXPECT_THROW(SaveKitApi::Rename("old/", "new/"), FileAccessDenied);
    EXPECT_EQ(SaveKitApi::LoadBytes("old/b"), "1");
    EXPECT_EQ(SaveKitApi::LoadBytes("new/place/a"), "2");
    EXPECT_FALSE(SaveKitApi::Exists("maps/"));
    SaveKitApi::Delete("old/");
    EXPECT_EQ(SaveKitApi::ListFolders(""), List<std::string>{"new"});
}

TEST_F(SaveKitTest, InvalidIdentifiersAreRefused) {
    for (const char* identifier :
         {"file?tag", "file?", "file?tag=a&x", "file?a=b?c=d", "?tag=a", "file?unknown=1", "file?encrypt=yes",
          "file?location=moon", "../file", "a/../../file", "a\\..\\b"}) {
        EXPECT_THROW(SaveKitApi::SaveValue(1, identifier), SaveKitUsageException) << identifier;
    }
    EXPECT_THROW(SaveKitApi::SaveValue(1, "https://example.org/x"), SaveKitUsageException);
    EXPECT_THROW(SaveKitApi::SaveValue(1, "x.bytes?location=resources"), SaveKitUsageException);
    EXPECT_EQ(SaveKitApi::ListFiles(""), List<std::string>());
}

TEST_F(SaveKitTest, AnIdentifierIsSplitIntoItsParts) {
    SaveKitFilename file("one/two/name.with.dots");
    EXPECT_EQ(file.directory, "one/two");
    EXPECT_EQ(file.fileName, "name.with");
    EXPECT_EQ(file.extension, ".dots");
    EXPECT_EQ(file.relativePath, "one/two/name.with.dots");
    EXPECT_EQ(file.wholePath, folder + "/one/two/name.with.dots");
    EXPECT_EQ(SaveKitFilename("/tmp/x").wholePath, "/tmp/x");
    EXPECT_EQ(SaveKitFilename("").wholePath, folder);
    EXPECT_EQ(SaveKitFilename("folder/").kind, SaveKitPathKind::Folder);
}

} // namespace
