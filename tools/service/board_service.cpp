/*
 * Runs a board-sharing service whose whole state lives in memory. Each request enters through
 * Answer, which takes the mutex, finds a handler by method and path, runs it and lets Disturb
 * spoil the finished answer if a fault is due. Signing in stores a cookie in the sessions, and
 * Asker later turns that cookie back into an account. Publishing takes two requests: Publish
 * creates an entry and returns its id, then Text attaches the level text, and until then Choose
 * leaves the entry out. The private methods rely on their caller holding the mutex.
 */
#include "service/board_service.h"

#include "data/levels/level_text.h"
#include "engine/base/digest.h"
#include "engine/base/text.h"
#include "engine/base/web.h"

#include <algorithm>
#include <random>

namespace {

// List cuts its answer to this many rows, which is what the ElevenRows fault exceeds by one.
constexpr std::size_t rowsOfPage = 10;

// The 32 letters divide the generator's range evenly, so the remainder favours none of them. They
// include no comma or slash, so a word can stand in a row of List or in a path.
std::string RandomWord(int length) {
    static std::random_device chance;
    constexpr std::string_view letters =
        "abcdefghijkmnpqrstuvwxyz23456789"; // without letters that look alike
    std::string word;
    for (int i = 0; i < length; ++i) word += letters[chance() % letters.size()];
    return word;
}

// The result is the whole "name=value" pair, because sessions are looked up by the cookie text
// exactly as the client sends it back.
std::string NewCookie() {
    return "session=" + RandomWord(24);
}

std::string LowerCase(std::string text) {
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

// An empty part is found in every text, so a search field left empty excludes nothing.
bool Holds(const std::string& text, const std::string& part) {
    return LowerCase(text).find(LowerCase(part)) != std::string::npos;
}

// A filter is "*" for all, or the digits of the wanted values.
bool Fits(const std::string& filter, const std::string& value) {
    // This works as a set of digits only while values have one digit: filter "024" accepts "2" but
    // not "1". A value such as "-1" passes only with "*".
    return filter == "*" || filter.find(value) != std::string::npos;
}

} // namespace

// ---- content ----

void BoardService::AddAccount(const std::string& name, const std::string& password,
                              const std::string& shownName, bool restricted) {
    std::lock_guard lock(mutex);
    // SignIn hashes the name and password in the same order, so both places must change together.
    // An account that already has this name is replaced.
    accounts[name] = {HashText(name + password), shownName, "", restricted};
}

// The reference points into a vector, so it is valid only until the next Add. Callers fill in the
// entry before they release the mutex.
BoardService::Entry& BoardService::Add(const std::string& player) {
    Entry& entry = entries.emplace_back();
    entry.id = RandomWord(6);
    entry.player = player;
    return entry;
}

std::string BoardService::AddBoard(const std::string& player, const std::string& levelText) {
    // Parsing touches no shared state, so it happens before the lock and does not hold up
    // requests.
    const LevelTextRecord level = ReadLevelText(levelText);
    std::lock_guard lock(mutex);
    Entry& entry = Add(player);
    entry.title = level.title;
    entry.note = level.note;
    entry.kind = ToText(level.modeIndex);
    // Size and world are stored counting from 0, as Publish does, because the filters in Choose
    // compare these digits: world 3 is kept as "2".
    entry.size = ToText(level.sizeCode - 1);
    entry.world = ToText(level.world - 1);
    entry.text = levelText;
    return entry.id;
}

// Values out of range are skipped, but the rating still counts. {4, 2, 0} with times 1 raises
// ratings, stars[4] and tags[2] by one, and the same call with -1 undoes exactly that.
void BoardService::Entry::Count(const std::array<int, 3>& rating, int times) {
    const auto [star, firstTag, secondTag] = rating;
    ratings += times;
    if (star >= 1 && star <= 5) stars[static_cast<std::size_t>(star)] += times;
    for (int tag : {firstTag, secondTag}) {
        if (tag >= 1 && tag <= 9) tags[static_cast<std::size_t>(tag)] += times;
    }
}

void BoardService::Rate(const std::string& id, int stars, int firstTag, int secondTag) {
    std::lock_guard lock(mutex);
    // This goes past the record of who gave what, so such a rating cannot be replaced later as one
    // from TakeRating can. An unknown id is ignored.
    if (Entry* entry = Find(id)) entry->Count({stars, firstTag, secondTag}, 1);
}

void BoardService::AddScore(const std::string& name, int score) {
    std::lock_guard lock(mutex);
    scores += name + " " + ToText(score) + "\n";
}

std::string BoardService::RowOf(const std::string& id) {
    std::lock_guard lock(mutex);
    const Entry* entry = Find(id);
    return entry ? entry->Row() : "";
}

int BoardService::CountBoards(const std::string& title) {
    std::lock_guard lock(mutex);
    return static_cast<int>(std::ranges::count_if(
        entries, [&](const Entry& entry) { return entry.title == title && !entry.text.empty(); }));
}

std::string BoardService::AskedFor() {
    std::lock_guard lock(mutex);
    return addresses;
}

// The order is id, five star counts, nine tag counts, number of ratings; slot 0 of both arrays is
// left out. One rating of 4 stars with tag 2 gives "id,0,0,0,1,0,0,1,0,0,0,0,0,0,0,1".
std::string BoardService::Entry::Row() const {
    std::string row = id;
    for (std::size_t i = 1; i <= 5; ++i) row += "," + ToText(stars[i]);
    for (std::size_t i = 1; i <= 9; ++i) row += "," + ToText(tags[i]);
    return row + "," + ToText(ratings) + "\n";
}

// The mean is taken over votes with stars, not over ratings, which also count those with tags
// only. Two votes of 5 and one of 2 give 12 / 3 = 4. Without votes it is 0, which sorts last.
double BoardService::Entry::Rating() const {
    double sum = 0, votes = 0;
    for (std::size_t i = 1; i <= 5; ++i) {
        sum += static_cast<double>(i) * stars[i];
        votes += stars[i];
    }
    return votes > 0 ? sum / votes : 0;
}

// The pointer leads into the vector of entries, so it must not be kept across a call of Add.
BoardService::Entry* BoardService::Find(const std::string& id) {
    const auto entry =
        std::find_if(entries.begin(), entries.end(), [&](const Entry& e) { return e.id == id; });
    return entry == entries.end() ? nullptr : &*entry;
}

// ---- requests ----

WebAnswer BoardService::Answer(const WebCall& call) {
    using Handler = WebAnswer (BoardService::*)(const WebCall&);
    // The key is the method, a space and the exact path without its query. Both publish paths
    // share a handler, as do both score paths, and those handlers look at the path again.
    static const std::map<std::string, Handler> handlers = {
        {"POST /sign-in", &BoardService::SignIn},
        {"POST /register", &BoardService::Register},
        {"POST /rename", &BoardService::Rename},
        {"POST /progress/up", &BoardService::SendProgress},
        {"POST /progress/down", &BoardService::BringProgress},
        {"GET /publish/board", &BoardService::Publish},
        {"GET /publish/campaign", &BoardService::Publish},
        {"GET /list", &BoardService::List},
        {"GET /next", &BoardService::Next},
        {"GET /rate", &BoardService::TakeRating},
        {"GET /scores", &BoardService::Scores},
        {"GET /score", &BoardService::Scores},
    };
    std::lock_guard lock(mutex);
    // Only the request line is kept, such as "GET /list?mode=1 HTTP/1.1", so values sent in a body
    // do not show up in AskedFor.
    addresses += call.whole.substr(0, call.whole.find('\r')) + "\n";
    // These paths contain an id, so the table cannot list them. Here and below the handler runs
    // before Disturb: what it stored stays stored even if the client gets a broken answer.
    if (call.path.starts_with("/text/")) return Disturb(call, Text(call));
    const auto handler = handlers.find(call.method + " " + call.path);
    // An unknown path skips Disturb, so it does not use up a fault set by FailOnce.
    return handler == handlers.end() ? WebAnswer("", 404) : Disturb(call, (this->*handler->second)(call));
}

WebAnswer BoardService::Disturb(const WebCall& call, WebAnswer answer) const {
    const bool isList = call.path == "/list" || call.path == "/next",
               hasRows = isList && !answer.text.empty();
    const bool isText = call.path.starts_with("/text/") && call.method == "GET";
    // The fault is read before the countdown, which may clear it. The countdown comes after the
    // handler, so Asker has seen the same fault for this request.
    const Fault present = PresentFault();
    // After FailOnce(kind, 2), two answers lower the counter to 0, and the third has the fault and
    // clears it.
    if (once != Fault::None && before-- == 0) once = Fault::None;
    switch (present) {
    case Fault::None:
    case Fault::SignedOut: break; // see Asker
    case Fault::Silence: answer.ending = WebAnswer::Ending::Never; break;
    case Fault::HangUp: answer.ending = WebAnswer::Ending::HungUp; break;
    case Fault::HalfAReply:
        // The extra characters make sure that even an empty answer has something for
        // SmallServer::Send to cut off.
        answer.text += "....";
        answer.ending = WebAnswer::Ending::Half;
        break;
    // This and the other cases that return a new answer also drop the cookie that the handler set.
    case Fault::ErrorPage: return {"<html>Internal error</html>", 500};
    case Fault::Busy: return {"The service is busy. Try again in a minute.", 503};
    case Fault::EmptyPage: return {};
    case Fault::OtherPage: return {"<html><body>Welcome to our hotel! ok/your/room</body></html>"};
    case Fault::ElevenRows:
        // The first row is repeated until there are eleven. Without the check for rows, an empty
        // answer would never grow and the loop would not end.
        while (hasRows && std::count(answer.text.begin(), answer.text.end(), '\n') < 11) {
            answer.text += answer.text.substr(0, answer.text.find('\n') + 1);
        }
        break;
    case Fault::RowWithoutNumbers:
        if (isList) answer.text = "abc,many,stars\n" + answer.text;
        break;
    case Fault::IdWithSlash:
        // Everything before the first comma is the id, so only that is replaced. An empty answer
        // has no comma, and substr would throw.
        if (hasRows) answer.text = "../sign-in" + answer.text.substr(answer.text.find(','));
        break;
    case Fault::DamagedText:
        if (isText) answer.text.resize(answer.text.size() / 2);
        break;
    case Fault::HugeText:
        if (isText || call.path == "/scores") answer.text.resize(Web::LongestReply + 1, '|');
        break;
    case Fault::LongSentence: return {std::string(95, 'x')};
    }
    return answer;
}

// A value that was not sent counts as empty. For {"player", "title"} the hash covers player, title
// and key joined without separators, so the order of names must match the client's.
bool BoardService::IsSigned(const WebCall& call, std::initializer_list<const char*> names) const {
    std::string text;
    for (const char* name : names) text += call.Value(name);
    return call.Value("sign") == HashText(text + key);
}

// ---- accounts ----

WebAnswer BoardService::SignIn(const WebCall& call) {
    const std::string name = call.Value("name");
    const auto account = accounts.find(name);
    if (!IsSigned(call, {"name", "password"})) return {"This game has another key than the service."};
    // The check for end comes first because the digest can only be read from an account that
    // exists.
    if (account == accounts.end() || account->second.digest != HashText(name + call.Value("password")))
        return {"The name or the password is wrong."};
    const std::string cookie = NewCookie();
    sessions[cookie] = name;
    WebAnswer answer = {"ok/" + account->second.shownName +
                        (account->second.restricted ? "/restricted" : "/free")};
    // The session is stored without the attribute, since a client returns only the pair itself.
    answer.cookie = cookie + "; HttpOnly";
    return answer;
}

// Sessions hold the account name, which Rename leaves alone, so a cookie still works after the
// shown name changes.
BoardService::Account* BoardService::Asker(const WebCall& call) {
    const auto session = sessions.find(call.cookie);
    const bool isKnown = session != sessions.end() && PresentFault() != Fault::SignedOut;
    return isKnown ? &accounts[session->second] : nullptr;
}

bool BoardService::IsTaken(const std::string& shownName) const {
    return std::any_of(accounts.begin(), accounts.end(), [&](const auto& account) {
        return LowerCase(account.second.shownName) == LowerCase(shownName);
    });
}

WebAnswer BoardService::Register(const WebCall& call) {
    const std::string name = call.Value("name"), shown = call.Value("shown");
    if (!IsSigned(call, {"name", "password", "shown", "option"}))
        return {"This game has another key than the service."};
    if (accounts.contains(name)) return {"Somebody has this account name already."};
    // Shown names are compared without regard to case, while the account name above must match
    // exactly.
    if (IsTaken(shown)) return {"Somebody else is called " + shown + " already."};
    accounts[name] = {HashText(name + call.Value("password")), shown, "", call.Value("option") == "0"};
    return {};
}

WebAnswer BoardService::Rename(const WebCall& call) {
    Account* account = Asker(call);
    const std::string shown = call.Value("shown");
    if (!account || !IsSigned(call, {"name", "shown"})) return {"Sign in first."};
    // Keeping the present name must be let through here, because IsTaken would also find the
    // caller's own account.
    if (account->shownName != shown && IsTaken(shown))
        return {"Somebody else is called " + shown + " already."};
    // Entries know their player by shown name, and Publish and Text compare it. They are changed
    // first, while the account still holds the old name to search for.
    for (Entry& entry : entries) {
        if (entry.player == account->shownName) entry.player = shown;
    }
    account->shownName = shown;
    return {};
}

WebAnswer BoardService::SendProgress(const WebCall& call) {
    Account* account = Asker(call);
    if (!account) return {"Sign in first."};
    account->progress = call.Value("progress");
    return {};
}

WebAnswer BoardService::BringProgress(const WebCall& call) {
    const Account* account = Asker(call);
    // A status is used instead of a sentence, since any text with status 200 would be read as
    // progress.
    if (!account) return {"", 403};
    return {account->progress};
}

// ---- boards ----

WebAnswer BoardService::Publish(const WebCall& call) {
    const Account* account = Asker(call);
    const std::string player = call.Value("player");
    if (!account || account->shownName != player || !IsSigned(call, {"player", "title"})) return {"no"};
    Entry& entry = Add(player);
    entry.title = call.Value("title");
    entry.note = call.Value("note");
    // A campaign is always kind "2", whatever mode was sent.
    entry.kind = call.path == "/publish/campaign" ? "2" : call.Value("mode");
    // A missing size reads as 0 and is stored as "-1", which no filter made of digits matches.
    entry.size = ToText(call.Number("size") - 1);
    entry.world = ToText(call.Number("world") - 1);
    return {entry.id};
}

WebAnswer BoardService::Text(const WebCall& call) {
    // "/text/" has six characters, so "/text/k7" leaves "k7".
    Entry* entry = Find(call.path.substr(6));
    if (!entry) return {"", 404};
    if (call.method == "GET") return entry->text.empty() ? WebAnswer("", 404) : WebAnswer(entry->text);
    const Account* account = Asker(call);
    // Only the player who published the board may send its text, and once it has one it cannot be
    // replaced.
    if (!account || account->shownName != entry->player || !entry->text.empty()) return {"", 403};
    entry->text = call.Value("text");
    return {};
}

bool BoardService::Entry::Has(int tag) const {
    // The clamp keeps the index inside the array. Slot 0 is never counted up, so a tag below 1 is
    // never present.
    return tags[static_cast<std::size_t>(std::clamp(tag, 0, 9))] > 0;
}

// Mode 1: the newest; 2: the best; 3: those with most ratings; 4: those with the ids; 6: search by the three
// texts.
std::vector<const BoardService::Entry*> BoardService::Choose(const WebCall& call) const {
    const std::string mode = call.Value("mode"), ids = call.Value("ids"), tags = call.Value("tags");
    std::vector<const Entry*> chosen;
    // New entries are appended, so walking backwards gives the newest first. Modes without a sort
    // below keep this order.
    for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
        const bool found = mode != "6" || (Holds(entry->player, call.Value("player")) &&
                                           Holds(entry->title, call.Value("title")) &&
                                           Holds(entry->note, call.Value("words")));
        // Every digit must have been given at least once: "27" asks for tags 2 and 7. An empty
        // text asks for none and passes.
        const bool tagged = tags == "*" || std::all_of(tags.begin(), tags.end(),
                                                       [&](char tag) { return entry->Has(tag - '0'); });
        // A board without text cannot be played yet and stays hidden in every mode.
        if (!entry->text.empty() && found && tagged &&
            (mode != "4" || ids.find(entry->id) != std::string::npos) &&
            Fits(call.Value("sizes"), entry->size) && Fits(call.Value("kinds"), entry->kind) &&
            Fits(call.Value("worlds"), entry->world)) {
            chosen.push_back(&*entry);
        }
    }
    const auto sort = [&](auto value) {
        // A stable sort with the larger value first leaves equal boards in the order newest first.
        std::stable_sort(chosen.begin(), chosen.end(),
                         [&](const Entry* a, const Entry* b) { return value(*a) > value(*b); });
    };
    if (mode == "2") sort([](const Entry& entry) { return entry.Rating(); });
    if (mode == "3") sort([](const Entry& entry) { return entry.ratings; });
    return chosen;
}

WebAnswer BoardService::List(const WebCall& call) {
    if (!IsSigned(call, {"player"})) return {"", 403};
    const std::vector<const Entry*> chosen = Choose(call);
    const auto from = static_cast<std::size_t>(std::max(0, call.Number("from")));
    std::string rows;
    // With 14 boards, from 10 gives the last four rows, and from 20 gives an empty answer.
    for (std::size_t i = from; i < std::min(from + rowsOfPage, chosen.size()); ++i) rows += chosen[i]->Row();
    return {rows};
}

WebAnswer BoardService::Next(const WebCall& call) {
    if (!IsSigned(call, {"player"})) return {"", 403};
    const std::vector<const Entry*> chosen = Choose(call);
    if (chosen.empty()) return {};
    // One counter serves all players and filters, and the remainder wraps it: with three boards,
    // counts 4, 5 and 6 pick indices 1, 2 and 0.
    return {chosen[static_cast<std::size_t>(asked++) % chosen.size()]->Row()};
}

WebAnswer BoardService::TakeRating(const WebCall& call) {
    Entry* entry = Find(call.Value("id"));
    if (!entry) return {"", 404};
    if (!IsSigned(call, {"id", "stars", "tag1", "tag2"})) return {"", 403};
    // Players can rate without signing in. They get a cookie, too, so that each has one rating.
    WebAnswer answer;
    std::string cookie = call.cookie;
    // This cookie is not added to the sessions, so it identifies the player for ratings but signs
    // nobody in.
    if (cookie.empty()) answer.cookie = cookie = NewCookie();
    const auto session = sessions.find(cookie);
    const std::string player = session == sessions.end() ? cookie : session->second;
    // The old rating is taken back before it changes, because Count needs the old values to undo
    // it.
    if (const auto last = entry->given.find(player); last != entry->given.end())
        entry->Count(last->second, -1);
    // A new player starts with {0, 0, 0}. Since 0 stars or a first tag of 0 keeps what was there,
    // {4, 2, 0} followed by stars 0 and tags 5 and 3 becomes {4, 5, 3}.
    auto& [stars, firstTag, secondTag] = entry->given[player];
    if (call.Number("stars") != 0) stars = call.Number("stars");
    if (call.Number("tag1") != 0) {
        firstTag = call.Number("tag1");
        secondTag = call.Number("tag2");
    }
    entry->Count(entry->given[player], 1);
    return answer;
}

WebAnswer BoardService::Scores(const WebCall& call) {
    // Reading needs no signature. The other path, "/score", adds a line in the same form as
    // AddScore.
    if (call.path == "/scores") return {scores};
    if (!IsSigned(call, {"name", "score"})) return {"", 403};
    scores += call.Value("name") + " " + call.Value("score") + "\n";
    return {};
}
