/*
 * Keeps saved games as JSON files in a folder and gives its results later, through callbacks. Most
 * calls go through Answer, which notes the call, lets the script replace or drop the result,
 * requires a sign-in and turns exceptions into a failed status. Handles are numbers that this
 * object gives to names as it meets them, so a game must be listed or opened before it can be
 * read, committed or deleted. OpenGame notes a digest of the content, from which CommitGame sees
 * whether the file has changed since.
 */
#include "engine/phone/GamesService.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/data/Base64.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Md5.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

// The status if the script gives no number: for a refused sign-in, a call while signed out, or an
// exception during the work.
constexpr int failed = 1;

// A saved game as it is on disk. The content can be any bytes, which a JSON string can't hold
// directly, hence the Base64.
struct GameFile {
    void Describe(Archive& archive) {
        archive("name", name)("description", description)("playedSeconds", playedSeconds)("bytes", bytes);
    }

    std::string name, description;
    std::int64_t playedSeconds = 0;
    std::string bytes;  // encoded as Base64
};

// Stores saved games as files. Two devices share an account if the script's "games/folder" is the same folder for both.
class GameFiles : public GamesService {
public:
    bool IsSignedIn() const override { return signedIn; }
    bool IsElsewhere() const override { return Folder() != OwnFolder(); }
    // The folder's path serves as the account's id, so devices that share a folder also get the
    // same id.
    std::string Account() const override { return signedIn && IsElsewhere() ? Folder().string() : std::string(); }
    void SignIn(Done<GamesAnswer> done) override {
        // Here no answer means success, and an answer other than "silent" is a refusal, even true.
        // If it is a string, it becomes the reason in `text`.
        const std::optional<Json> refusal = AskPhone("games/signIn");
        if (IsSilent(refusal))
            return;
        signedIn = !refusal;
        GamesAnswer answer{.status = signedIn ? 0 : failed};
        if (refusal && refusal->is_string())
            answer.text = refusal->get<std::string>();
        Later([done = std::move(done), answer] { done(answer); });
    }

    void ListGames(Done<GamesAnswer> done) override {
        Answer("games/list", Json::object(), std::move(done), [this](GamesAnswer& answer) {
            // With an error code, a folder that doesn't exist yet gives an empty list instead of
            // an exception.
            std::error_code none;
            for (const auto& entry : std::filesystem::directory_iterator(Folder(), none))
                if (entry.path().extension() == ".json")
                    answer.games.push_back(Shown(Read(entry.path())));
            std::sort(answer.games.begin(), answer.games.end(),
                      [](const SavedGame& a, const SavedGame& b) { return a.name < b.name; });
        });
    }
    void OpenGame(std::string name, Done<GamesAnswer> done) override {
        // The work can capture by reference because Answer runs it before returning; only `done`
        // and the finished answer are kept for later.
        Answer("games/open", {{"name", name}}, std::move(done), [&](GamesAnswer& answer) {
            // A new game is written at once without content and with no play time, so the read
            // below finds a file.
            if (!std::filesystem::exists(PathOf(name)))
                Write({.name = name});
            const GameFile game = Read(PathOf(name));
            // The digest is of the Base64 text, not of the decoded bytes. CommitGame must compare
            // the same form.
            opened[HandleOf(name)] = Md5(game.bytes);
            answer.games = {Shown(game)};
        });
    }
    void ReadGame(int handle, Done<GamesAnswer> done) override {
        Answer("games/read", {{"handle", handle}}, std::move(done), [&](GamesAnswer& answer) {
            const GameFile game = Read(PathOf(NameOf(handle)));
            answer.games = {Shown(game)};
            answer.bytes = FromBase64(game.bytes).value_or("");
        });
    }
    void DeleteGame(int handle, Done<GamesAnswer> done) override {
        // Deleting a file that is already gone is no error. The name keeps its handle, so opening
        // the game again gives the same number.
        Answer("games/delete", {{"handle", handle}}, std::move(done),
               [&](GamesAnswer&) { std::filesystem::remove(PathOf(NameOf(handle))); });
    }
    // Suppose the game was opened here, another device then wrote it with 500 seconds, and this
    // commit brings 300. The digests differ and 500 is more, so the other copy is kept and
    // returned in the answer. With 600 seconds, this commit would replace it.
    void CommitGame(SavedGame game, std::string bytes, Done<GamesAnswer> done) override {
        const Json details = {{"handle", game.handle}, {"playedSeconds", game.playedSeconds}};
        Answer("games/commit", details, std::move(done), [&](GamesAnswer& answer) {
            const std::string name = NameOf(game.handle);
            GameFile next{name, game.description, game.playedSeconds, ToBase64(bytes)};
            // If another device has written the game since it was opened here, the copy with the longer play time is
            // kept.
            if (std::filesystem::exists(PathOf(name)))
                if (const GameFile now = Read(PathOf(name));
                    Md5(now.bytes) != opened[game.handle] && now.playedSeconds > next.playedSeconds)
                    next = now;
            Write(next);
            // The digest follows the copy that was kept, so the next commit from here finds the
            // file unchanged unless someone else writes it in between.
            opened[game.handle] = Md5(next.bytes);
            answer.games = {Shown(next)};
        });
    }

    // Scores and progress are only noted in the script; nothing is stored.
    void ReportScore(std::string board, std::int64_t score, Done<GamesAnswer> done) override {
        Answer("games/score", {{"board", board}, {"score", score}}, std::move(done), [](GamesAnswer&) {});
    }
    void ReportProgress(std::string achievement, double progress, Done<GamesAnswer> done) override {
        Answer("games/progress", {{"achievement", achievement}, {"progress", progress}}, std::move(done),
               [](GamesAnswer&) {});
    }
    void ShowBoards() override { AskPhone("games/boards"); }
    void ShowAchievements() override { AskPhone("games/achievements"); }

private:
    // The script's answer can be the status of a failure. It can also change the answer after the work was done: "lost"
    // never answers, "empty" gives an empty answer, and {"late": 7} answers after 7 seconds.
    template <class Work>
    void Answer(std::string_view operation, const Json& details, Done<GamesAnswer> done, Work work) {
        // "silent" ends the call before any work is done, while "lost" below drops the answer
        // after files may have changed.
        const std::optional<Json> status = AskPhone(operation, details);
        if (IsSilent(status))
            return;
        GamesAnswer answer;
        // A scripted number skips the work, so no file is read or written.
        if (status && status->is_number())
            answer.status = status->get<int>();
        else if (!signedIn)
            answer.status = failed;
        else
            try {
                work(answer);
            } catch (const std::exception& error) {
                Log(LogLevel::Warning, error.what());
                answer.status = failed;
            }
        if (status == "lost")
            return;
        // This also resets the status to 0, so the caller sees a success without games or bytes.
        if (status == "empty")
            answer = {};
        const auto tell = [done = std::move(done), answer] { done(answer); };
        // An object must contain `late`, because at() throws if the key is missing.
        if (status && status->is_object())
            Later(status->at("late").get<float>(), tell);
        else
            Later(tell);
    }

    static std::filesystem::path OwnFolder() { return Files::Get().Path(Root::Data, "phone/games"); }
    // Looked up on each use and not stored, so paths follow the script's current answer.
    static std::filesystem::path Folder() {
        const std::optional<Json> elsewhere = PhoneScript().Take("games/folder");
        return elsewhere ? std::filesystem::path(elsewhere->get<std::string>()) : OwnFolder();
    }
    // The file is named after a digest, so a slash in a game's name can't change the path. The
    // name itself is in the file.
    static std::filesystem::path PathOf(const std::string& name) { return Folder() / (Md5(name) + ".json"); }
    static GameFile Read(const std::filesystem::path& file) {
        GameFile game;
        const Json tree = ParseJson(Files::Get().Read(file).value_or(""), file.string());
        ReadRecord(JsonView(tree), game, file.string());
        return game;
    }
    static void Write(const GameFile& game) {  // only the file's owner may read it: a save contains the player's keys
        Files::Replace(PathOf(game.name), WriteJson(WriteRecord(game)), ".tmp", Readers::Owner);
    }

    // Gives the position in `names` plus one, and appends a new name: if two are known, the second
    // has handle 2 and a new one gets 3. Names are never removed, so a handle keeps its meaning
    // while this object exists.
    int HandleOf(const std::string& name) {
        const auto known = std::find(names.begin(), names.end(), name) - names.begin();
        if (known == std::ssize(names))
            names.push_back(name);
        return static_cast<int>(known) + 1;
    }
    // Handle 0, the default in SavedGame, wraps to a huge index, so at() throws as it does for a
    // handle that is too high. Answer turns this into a failed status.
    const std::string& NameOf(int handle) const { return names.at(static_cast<std::size_t>(handle) - 1); }
    SavedGame Shown(const GameFile& game) {
        return {HandleOf(game.name), game.name, game.description, game.playedSeconds};
    }

    // Not stored, so each run starts signed out.
    bool signedIn = false;
    std::vector<std::string> names;     // the handle of the first one is 1
    std::map<int, std::string> opened;  // by handle: a digest of the game's content when it was last opened or saved
};

}  // namespace

// Get calls this on first use, unless Use has already set a service.
template <>
std::unique_ptr<GamesService> PhoneService<GamesService>::StandIn() {
    return std::make_unique<GameFiles>();
}

}  // namespace engine
