#include "screens/online/online_service.h"

#include "data/levels/text_rules.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/player_progress.h"
#include "data/state/visited_board.h"
#include "engine/base/digest.h"
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "engine/program/app.h"
#include "save/kit/base64.h"
#include "save/kit/save_kit_errors.h"

#include <algorithm>
#include <cctype>
#include <utility>

namespace {

constexpr const char* anything = "*"; // for a filter that is not set
constexpr std::size_t longestId = 64, longestSentence = 160, longestShownName = 60;
constexpr std::size_t longestList = 64 << 10, longestText = 2 << 20; // bytes of a reply
constexpr int mostScores = 100;
constexpr std::size_t longestNameOfScore = 40;
constexpr const char* notUnderstood = "The service sent a reply that this game doesn't understand.";

std::string recognised; // the account that the service recognises by its cookie
[[maybe_unused]] const bool forgetsAtStart = App::AtStart([] { recognised.clear(); });

using Values = std::vector<std::pair<const char*, std::string>>;

std::string Address() {
    std::string address = Preferences::GetText("service");
    while (address.ends_with('/')) address.pop_back();
    return address;
}

// Passwords are sent only over safe connections or to this machine.
bool IsPrivate(const std::string& address) {
    if (address.starts_with("https://")) return true;
    constexpr std::string_view here = "http://127.0.0.1";
    if (!address.starts_with(here)) return false;
    const std::size_t end = std::min(address.find('/', here.size()), address.size());
    const std::string port = address.substr(here.size(), end - here.size());
    return port.empty() || (port[0] == ':' && port.find_first_not_of("0123456789", 1) == std::string::npos);
}

// Shows the service that the request comes from this game.
std::string Sign(const std::string& values) {
    return HashText(values + Preferences::GetText("service-key"));
}

std::string Join(const Values& values) {
    std::string text;
    for (const auto& [name, value] : values) {
        text += (text.empty() ? "" : "&") + std::string(name) + "=" + Web::Escape(value);
    }
    return text;
}

WebRequest Ask(const std::string& path, const Values& values, std::size_t longestReply = longestList) {
    const std::string missing = OnlineService::WhatIsMissing();
    return missing.empty() ? Web::Get(Address() + path + "?" + Join(values), longestReply)
                           : Web::Refuse(missing);
}

WebRequest Post(const std::string& path, const Values& values, std::size_t longestReply = longestList) {
    const std::string missing = OnlineService::WhatIsMissing();
    return missing.empty() ? Web::Post(Address() + path, Join(values), longestReply) : Web::Refuse(missing);
}

WebRequest PostInPrivate(const std::string& path, const Values& values,
                         std::size_t longestReply = longestList) {
    if (OnlineService::WhatIsMissing().empty() && !IsPrivate(Address())) {
        return Web::Refuse("The connection to this service isn't secure enough for passwords.");
    }
    return Post(path, values, longestReply);
}

std::string Digits(const List<bool>& chosen) {
    std::string digits;
    for (int i = 0; i < chosen.Count(); ++i) {
        if (chosen[i]) digits += ToText(i);
    }
    return digits.size() == chosen.size() ? anything : digits;
}

std::string Digits(const BoardTags& tags) {
    if (tags.first == 0) return anything;
    return ToText(tags.first) + (tags.second == 0 ? "" : ToText(tags.second));
}

std::string RecentIds(const BoardQuery& query) {
    std::string ids;
    if (query.mode != BoardQuery::PlayedLately) return ids;
    for (const std::string& id : Progress.recentBoards) ids += id + ",";
    return ids;
}

// The id is used in addresses.
bool IsId(const std::string& text) {
    return !text.empty() && text.size() <= longestId && std::all_of(text.begin(), text.end(), [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' ||
               c == '_';
    });
}

// ---- replies ----

// Web pages, rows and other data are not for the player.
bool IsSentence(const std::string& text) {
    const bool isWord = std::none_of(text.begin(), text.end(), [](unsigned char c) {
        return std::isdigit(c) || (std::ispunct(c) && c != '.' && c != '!');
    });
    return !TextRules::IsBlank(text) && text.size() <= longestSentence &&
           text.find_first_of("<>|{}\n") == std::string::npos &&
           (isWord || text.find(' ') != std::string::npos);
}

// Becomes an Answer of any kind.
struct NoAnswer {
    std::string problem;
    Trouble trouble = Trouble::Refused;

    template<class Value> operator Answer<Value>() const { return {{}, problem, trouble}; }
};

NoAnswer AskToSignIn() {
    recognised.clear();
    return {"The service asks for your password again.", Trouble::SignedOut};
}

// Explains a reply that isn't the expected one.
NoAnswer Explain(const WebReply& reply) {
    const std::string text = TextRules::Trimmed(reply.text);
    if (text == "Sign in first.") return AskToSignIn();
    if (IsSentence(text)) return {text, reply.status < 500 ? Trouble::Refused : Trouble::Unclear};
    if (reply.status == 401) return AskToSignIn();
    return {reply.error.empty() ? notUnderstood : reply.error,
            reply.status == 403 ? Trouble::Refused : Trouble::Unclear};
}

// The same for a request that needs an account.
NoAnswer ExplainToMember(const WebReply& reply) {
    const std::string text = TextRules::Trimmed(reply.text);
    if (text == "no" || (reply.status == 403 && !IsSentence(text))) return AskToSignIn();
    return Explain(reply);
}

bool IsEmpty(const WebReply& reply) {
    return reply.error.empty() && TextRules::IsBlank(reply.text);
}

Answer<Done> ReadDone(const WebReply& reply) {
    if (!IsEmpty(reply)) return Explain(reply);
    return {Done()};
}

Answer<Done> ReadDoneForMember(const WebReply& reply) {
    if (!IsEmpty(reply)) return ExplainToMember(reply);
    return {Done()};
}

// A list may be empty, but only if the reply is, too.
template<class Row> auto ListReader(List<Row> (*read)(const std::string&)) {
    return [read](const WebReply& reply) -> Answer<List<Row>> {
        const List<Row> rows = reply.error.empty() ? read(reply.text) : List<Row>();
        if (rows.empty() && !IsEmpty(reply)) return Explain(reply);
        return {rows};
    };
}

Answer<std::string> ReadProgress(const WebReply& reply) {
    if (IsEmpty(reply)) return {""};
    const bool canBeCopy = reply.error.empty() && reply.text.size() > longestSentence;
    try {
        if (canBeCopy) return {Base64::Decode(reply.text)};
    } catch (const SaveKitCorruptDataException&) { // explained below
    }
    return ExplainToMember(reply);
}

Answer<SharedBoard> ReadBoard(const BoardEntry& entry, const WebReply& reply) {
    if (reply.status == 404 || IsEmpty(reply)) return NoAnswer{"The service doesn't have this board."};
    if (!reply.error.empty()) return Explain(reply);
    if (const auto board = ReadShared(entry, reply.text)) return {board};
    NoAnswer why = Explain(reply);
    const bool isBoard = reply.text.find(Separators::Row) != std::string::npos;
    if (why.problem == notUnderstood && isBoard) why.problem = "This board is damaged.";
    return why;
}

// The place of the largest number; of equal ones the first.
int Largest(const List<int>& votes) {
    return static_cast<int>(std::max_element(votes.begin(), votes.end()) - votes.begin());
}

// Id, votes for 1 to 5 stars, votes for 9 tags, number of ratings.
std::optional<BoardEntry> ReadEntry(const std::string& row) {
    const std::vector<std::string> fields = Split(row, ',');
    if (fields.size() < 16 || !IsId(fields[0])) return {};
    List<int> numbers(16);
    for (std::size_t i = 1; i < 16; ++i) {
        if (!TryParseInt(fields[i], numbers[static_cast<int>(i)])) return {};
    }
    List<int> stars(numbers.begin(), numbers.begin() + 6), tags(numbers.begin() + 5, numbers.begin() + 15);
    tags[0] = 0;
    BoardEntry entry = {fields[0], Largest(stars), {Largest(tags), 0}, numbers[15]};
    tags[entry.tags.first] = 0;
    entry.tags.second = Largest(tags);
    return entry;
}

} // namespace

std::string OnlineService::WhatIsMissing() {
    if (Address().empty()) return "There is no online service yet. Everything else works without it.";
    if (Preferences::GetText("service-key").empty())
        return "The key for the service is missing. Ask whoever runs the service for it.";
    return "";
}

// ---- accounts ----

ServiceRequest<OnlineService::Account> OnlineService::SignIn(const std::string& name,
                                                             const std::string& password) {
    return {
        PostInPrivate("/sign-in", {{"name", name}, {"password", password}, {"sign", Sign(name + password)}}),
        [name](const WebReply& reply) -> Answer<Account> {
            const auto account = reply.error.empty() ? ReadAccount(reply.text) : std::nullopt;
            const bool isWrong = reply.status == 401 || reply.status == 403;
            if (isWrong && !IsSentence(reply.text)) return NoAnswer{"The name or the password is wrong."};
            if (!account) return Explain(reply);
            recognised = name;
            return {account};
        }};
}

bool OnlineService::RecognisesPlayer() {
    return recognised == Player.account;
}

void OnlineService::SignOut() {
    Web::ForgetCookies();
    recognised.clear();
}

ServiceRequest<Done> OnlineService::Register(const std::string& name, const std::string& password,
                                             const std::string& shownName) {
    const std::string option = Player.restricted ? "0" : "1";
    return {PostInPrivate("/register", {{"name", name},
                                        {"password", password},
                                        {"shown", shownName},
                                        {"option", option},
                                        {"sign", Sign(name + password + shownName + option)}}),
            ReadDone};
}

ServiceRequest<Done> OnlineService::Rename(const std::string& shownName) {
    const std::string& name = Player.account;
    return {
        PostInPrivate("/rename", {{"name", name}, {"shown", shownName}, {"sign", Sign(name + shownName)}}),
        ReadDoneForMember};
}

ServiceRequest<Done> OnlineService::SendProgress(const std::string& progressFile) {
    return {
        PostInPrivate("/progress/up", {{"name", Player.account}, {"progress", Base64::Encode(progressFile)}}),
        ReadDoneForMember};
}

ServiceRequest<std::string> OnlineService::BringProgress() {
    return {PostInPrivate("/progress/down", {{"name", Player.account}}, Web::LongestReply), ReadProgress};
}

std::optional<OnlineService::Account> OnlineService::ReadAccount(const std::string& reply) {
    const std::vector<std::string> parts = Split(TextRules::Trimmed(reply), '/');
    if (parts.size() != 3 || parts[0] != "ok" || parts[1].empty() || parts[1] == DefaultFileText) return {};
    // The name is used in level texts and file names.
    if (parts[1].size() > longestShownName || TextRules::NameFailsPattern(parts[1])) return {};
    Account account = {parts[1], {}};
    if (parts[2] == "restricted" || parts[2] == "free") account.restricted = parts[2] == "restricted";
    return account;
}

// ---- boards ----

ServiceRequest<std::string> OnlineService::Publish(const Publication& published) {
    const std::string& player = Player.name;
    return {Ask(published.kind == SharedKind::Board ? "/publish/board" : "/publish/campaign",
                {{"player", player},
                 {"title", published.title},
                 {"note", published.note},
                 {"mode", ToText(published.modeIndex)},
                 {"size", ToText(published.sizeCode)},
                 {"world", ToText(published.world)},
                 {"sign", Sign(player + published.title)}}),
            [](const WebReply& reply) -> Answer<std::string> {
                const std::string id = TextRules::Trimmed(reply.text);
                if (reply.error.empty() && IsId(id) && id != "no") return {id};
                return ExplainToMember(reply);
            }};
}

ServiceRequest<Done> OnlineService::SendText(const std::string& id, const std::string& text) {
    return {Post("/text/" + id, {{"text", text}}), [id](const WebReply& reply) -> Answer<Done> {
                // It wasn't an id, but a word for the player, such as "Closed".
                if (reply.status == 404) return NoAnswer{"The service says: " + id};
                return ReadDoneForMember(reply);
            }};
}

ServiceRequest<SharedBoard> OnlineService::BringBoard(const BoardEntry& entry) {
    return {IsId(entry.id) ? Ask("/text/" + entry.id, {}, longestText)
                           : Web::Refuse("A code has letters and digits only."),
            [entry](const WebReply& reply) { return ReadBoard(entry, reply); }};
}

ServiceRequest<SharedBoard> OnlineService::BringBoard(const std::string& code) {
    return BringBoard(BoardEntry{.id = TextRules::Trimmed(code)});
}

static Values ValuesOf(const BoardQuery& query) {
    return {{"mode", ToText(query.mode)},   {"ids", RecentIds(query)},      {"player", query.player},
            {"title", query.title},         {"words", query.words},         {"from", ToText(query.offset)},
            {"sizes", Digits(query.sizes)}, {"kinds", Digits(query.kinds)}, {"worlds", Digits(query.worlds)},
            {"tags", Digits(query.tags)},   {"sign", Sign(query.player)}};
}

void OnlineService::NextIsLike(const BoardQuery& query) {
    Visiting.nextAddress = Address() + "/next?" + Join(ValuesOf(query));
}

ServiceRequest<List<BoardEntry>> OnlineService::BringList(const BoardQuery& query) {
    NextIsLike(query);
    return {Ask("/list", ValuesOf(query)), ListReader(ReadList)};
}

ServiceRequest<List<BoardEntry>> OnlineService::BringNext() {
    const std::string missing = WhatIsMissing();
    return {missing.empty() ? Web::Get(Visiting.nextAddress, longestList) : Web::Refuse(missing),
            ListReader(ReadList)};
}

List<BoardEntry> OnlineService::ReadList(const std::string& reply) {
    List<BoardEntry> entries;
    for (const std::string& row : Split(reply, '\n')) {
        const std::optional<BoardEntry> entry = ReadEntry(row);
        if (entry && entries.Count() < rowsOfPage) entries.Add(*entry);
    }
    return entries;
}

ServiceRequest<Done> OnlineService::Rate(const BoardRating& rating) {
    const std::string &id = Visiting.id, stars = ToText(rating.stars), first = ToText(rating.tags.first),
                      second = ToText(rating.tags.second);
    const bool known = ToOpen.origin != PlayModes::SavedList; // own lists store no rating
    // If the board had no tags yet, those of the first rating are sent as the old ones, also with the next.
    if (Visiting.tagA == 0) {
        Visiting.tagA = rating.tags.first;
        Visiting.tagB = rating.tags.second;
    }
    return {Ask("/rate", {{"id", id},
                          {"stars", stars},
                          {"tag1", first},
                          {"tag2", second},
                          {"stars-before", known ? ToText(Visiting.rating) : "-1"},
                          {"tag1-before", ToText(Visiting.tagA)},
                          {"tag2-before", ToText(Visiting.tagB)},
                          {"sign", Sign(id + stars + first + second)}}),
            [](const WebReply& reply) -> Answer<Done> {
                if (reply.status == 404)
                    return NoAnswer{"The service doesn't know it, so it can't be rated."};
                return ReadDone(reply);
            }};
}

// ---- scores ----

// A row is a name, a space and a number.
static std::optional<PlayerScore> ReadScore(const std::string& row) {
    const std::size_t space = row.find_last_of(" \t");
    PlayerScore score;
    if (space == std::string::npos || !TryParseInt(row.substr(space), score.score)) return {};
    score.name = TextRules::OneLine(TextRules::Trimmed(row.substr(0, space)), longestNameOfScore);
    return score;
}

ServiceRequest<List<PlayerScore>> OnlineService::BringScores() {
    return {Ask("/scores", {}), ListReader(ReadScores)};
}

List<PlayerScore> OnlineService::ReadScores(const std::string& reply) {
    List<PlayerScore> scores;
    if (reply.find('\n') == std::string::npos) return scores; // a sentence, such as "Closed until 5"
    for (const std::string& row : Split(TextRules::Trimmed(reply), '\n')) {
        const std::optional<PlayerScore> score = ReadScore(TextRules::Trimmed(row));
        if (!score) break;
        scores.Add(*score);
    }
    std::stable_sort(scores.begin(), scores.end(),
                     [](const PlayerScore& a, const PlayerScore& b) { return a.score > b.score; });
    if (scores.Count() > mostScores) scores.resize(mostScores);
    return scores;
}

ServiceRequest<Done> OnlineService::SendScore(const std::string& name, int score) {
    return {Ask("/score", {{"name", name}, {"score", ToText(score)}, {"sign", Sign(name + ToText(score))}}),
            ReadDone};
}
