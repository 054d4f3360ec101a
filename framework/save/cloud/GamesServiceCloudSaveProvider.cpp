/*
 * Keeps the save in the phone's games service, as a saved game called SaveName(). Requests go
 * through Answer(), which limits the wait and turns silence into an error status. Save() lists,
 * opens and reads what is there, and commits only if all this worked and mayReplace doesn't
 * object. The description carries a format mark and the save's time, so GetLastSaveTime() needs
 * only the list. Save() and DeleteSave() require Initialize() first, while Load() and
 * GetLastSaveTime() ask Active().
 */
#include "framework/save/cloud/GamesServiceCloudSaveProvider.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/base/Text.h"
#include "engine/core/AnswerWithin.h"
#include "foundation/Logger.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/cloud/SocialFeature.h"
#include "framework/save/interfaces/ISaveFeature.h"

namespace framework {

using engine::GamesAnswer;
using engine::GamesService;
using engine::SavedGame;
using foundation::AsyncResult;
namespace Logger = foundation::Logger;

namespace {

constexpr const char* tag = "GamesServiceCloudSaveProvider";
constexpr std::string_view saveV2Identifier = "Save v2.0", timePrefix = "time:";

// True: the game is still starting, and seems to have no network, so the cloud probably won't answer either.
bool IsHopeless() {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    const auto* save = QNGC::Feature<ISaveFeature>();
    // A missing SaveManager is the sign that the game is still starting. If either feature is
    // absent, the normal wait applies.
    return backend && backend->NoInternetConnection() && save && !save->SaveManager();
}

// Asks the phone's games service. It may never answer, so after some seconds the game starts, or goes on, without the
// cloud.
template <class Ask>
engine::Task<GamesAnswer> Answer(Ask ask) {
    // The limit holds for a single request, not for a whole operation: listing, opening, reading
    // and committing can together take nearly 4 * 15 = 60 seconds.
    const double longestWait = IsHopeless() ? 2 : 15;  // seconds
    // The status must differ from 0, which callers take for success.
    return engine::AnswerWithin(longestWait, GamesAnswer{.status = -1, .text = "No answer"}, std::move(ask));
}

// A game with the right name but without this mark is treated as a save in the older format.
bool HasMark(const SavedGame& game) { return game.description.find(saveV2Identifier) != game.description.npos; }

AsyncResult<> Fail(const std::string& message, int status) {
    Logger::Warning(tag, message);
    // Refusals that are decided here come with the service's status 0, which stands for success,
    // so they are reported as -1.
    return {status == 0 ? -1 : status, message};
}

}  // namespace

bool GamesServiceCloudSaveProvider::Connected() const { return initialized && GamesService::Get().IsSignedIn(); }

engine::Task<bool> GamesServiceCloudSaveProvider::Initialize() {
    initialized = true;
    co_return true;
}

engine::Task<bool> GamesServiceCloudSaveProvider::RestoreConnection() {
    auto* social = QNGC::Feature<SocialFeature>();
    // If the sign-in fails, `initialized` keeps its value.
    if (!social || !(co_await social->Authenticate()).Success())
        co_return false;
    co_return co_await Initialize();
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::List() {
    return Answer([](auto done) { GamesService::Get().ListGames(std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Open(std::string name) {
    return Answer([name](auto done) { GamesService::Get().OpenGame(name, std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Read(int handle) {
    return Answer([handle](auto done) { GamesService::Get().ReadGame(handle, std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Delete(int handle) {
    return Answer([handle](auto done) { GamesService::Get().DeleteGame(handle, std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Commit(SavedGame game, std::string bytes) {
    // Captures copies, so the request doesn't depend on the caller's data while it waits.
    return Answer([game, bytes](auto done) { GamesService::Get().CommitGame(game, bytes, std::move(done)); });
}

engine::Task<std::int64_t> GamesServiceCloudSaveProvider::GetLastSaveTime() {
    std::int64_t latest = -1;
    if (!Active())
        co_return latest;
    const GamesAnswer list = co_await List();
    for (const SavedGame& game : list.games) {
        const std::size_t place = game.description.find(timePrefix);
        if (game.name == SaveName() && HasMark(game) && place != game.description.npos)
            latest = std::max(latest, engine::ToNumber<std::int64_t>(
                                          std::string_view(game.description).substr(place + timePrefix.size()))
                                          .value_or(-1));
    }
    co_return list.status == 0 ? latest : -1;
}

engine::Task<AsyncResult<>> GamesServiceCloudSaveProvider::Save(EncodedSave save, SaveMetaInfo metaInfo,
                                                                MayReplace mayReplace) {
    if (!initialized)
        co_return AsyncResult<>(-1, "The games-service platform is not initialised");
    // The list has to come before Open(), which creates a missing save: afterwards it would be
    // unclear whether there had been one.
    const GamesAnswer list = co_await List();
    if (list.status != 0)
        co_return Fail("The cloud's saves could not be listed, so none is overwritten", list.status);
    const auto isOurs = [&](const SavedGame& game) { return game.name == SaveName(); };
    const bool isListed =
        std::ranges::any_of(list.games, [&](const auto& game) { return isOurs(game) && HasMark(game); });
    // This iterator points into `list`, which must therefore stay unchanged until the old save may
    // have been written back below.
    const auto old = std::ranges::find_if(list.games, [&](const auto& game) { return isOurs(game) && !HasMark(game); });

    GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty())
        co_return Fail("Failed open to write with " + std::to_string(opened.status), opened.status);
    const GamesAnswer there = co_await Read(opened.games[0].handle);
    if (there.status != 0)
        co_return Fail("The cloud's save could not be read, so it isn't overwritten", there.status);
    // A game that Open() has just created is neither listed nor filled, so there is nothing to ask
    // about. A marked save that reads as empty is still shown to mayReplace, because it isn't the
    // same as a missing one.
    if ((isListed || !there.bytes.empty()) && !mayReplace(EncodedSave{there.bytes}))
        co_return Fail("The cloud has another castle or a later state of this one, so it isn't overwritten", 0);

    if (old != list.games.end()) {  // a save in the older format is deleted first
        co_await Delete(opened.games[0].handle);
        // The earlier handle belonged to the deleted game, so the commit needs a new one.
        opened = co_await Open(SaveName());
        if (opened.status != 0 || opened.games.empty())
            co_return Fail("Failed open to write with " + std::to_string(opened.status), opened.status);
    }
    SavedGame game = opened.games[0];
    game.playedSeconds = metaInfo.SaveTime;
    // A SaveTime of 5000 gives "Save v2.0;time:5000". HasMark() and GetLastSaveTime() search for
    // these same pieces, so the format can't be changed here alone.
    game.description =
        std::string(saveV2Identifier) + ";" + std::string(timePrefix) + std::to_string(metaInfo.SaveTime);
    Logger::Log(tag,
                "Saving to cloud:\n" + game.name + "\n" + std::to_string(game.playedSeconds) + "\n" + game.description);
    const GamesAnswer written = co_await Commit(game, std::move(save.EncodedData));
    if (written.status != 0) {
        // `old` still has its description without the mark, so the restored save is recognised as
        // the older format next time. The outcome of this commit is ignored, and the first error
        // is the one reported.
        if (old != list.games.end() && !there.bytes.empty())  // the old save was deleted, so it is written again
            co_await Commit(*old, there.bytes);
        co_return Fail("Error save write to cloud: " + std::to_string(written.status) + " " + game.description,
                       written.status);
    }
    // Status 0 alone doesn't prove that this save was kept. The returned description shows which
    // one was; an answer without games is accepted as success.
    if (!written.games.empty() && written.games[0].description != game.description)
        co_return Fail("Another device has saved at the same moment, and its save was kept", 0);
    Logger::Log(tag, "Success save write to cloud");
    co_return AsyncResult<>();
}

engine::Task<AsyncResult<EncodedSave>> GamesServiceCloudSaveProvider::Load(SaveLoadOptions) {
    using Result = AsyncResult<EncodedSave>;
    if (!Active())
        co_return Result(-1, {});
    // Since opening creates a missing save, a cloud without one leads to a success with empty
    // data, not to an error.
    const GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty()) {
        const AsyncResult<> failed = Fail("Open save fail " + std::to_string(opened.status), opened.status);
        co_return Result(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
    }
    GamesAnswer read = co_await Read(opened.games[0].handle);
    if (read.status != 0) {
        const AsyncResult<> failed = Fail("Open save data read fail " + std::to_string(read.status), read.status);
        co_return Result(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
    }
    Logger::Log(tag, "Open save data read success");
    co_return Result(EncodedSave{std::move(read.bytes)});
}

engine::Task<bool> GamesServiceCloudSaveProvider::DeleteSave() {
    if (!initialized)
        co_return false;
    // Looks for the save first, because opening a missing save would create it.
    const GamesAnswer list = co_await List();
    // Compares only the name, so a save in the older format is found and deleted too.
    if (std::ranges::find(list.games, SaveName(), &SavedGame::name) == list.games.end())
        co_return false;
    const GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty())
        co_return false;
    co_return (co_await Delete(opened.games[0].handle)).status == 0;
}

}  // namespace framework
