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

// The player waits for the game to start, and the backend has not answered.
bool IsHopeless() {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    const auto* save = QNGC::Feature<ISaveFeature>();
    return backend && backend->NoInternetConnection() && save && !save->SaveManager();
}

// The phone's services may never answer. Then the game starts, and goes on, without the cloud.
template <class Ask>
engine::Task<GamesAnswer> Answer(Ask ask) {
    const double longestWait = IsHopeless() ? 2 : 15;  // seconds
    return engine::AnswerWithin(longestWait, GamesAnswer{.status = -1, .text = "No answer"}, std::move(ask));
}

AsyncResult<> Fail(const std::string& message, int status) {
    Logger::Warning(tag, message);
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
    if (!social || !(co_await social->Authenticate()).Success())
        co_return false;
    co_return co_await Initialize();
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Open(std::string name) {
    return Answer([name](auto done) { GamesService::Get().OpenGame(name, std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::Commit(SavedGame game, std::string bytes) {
    return Answer([game, bytes](auto done) { GamesService::Get().CommitGame(game, bytes, std::move(done)); });
}

engine::Task<GamesAnswer> GamesServiceCloudSaveProvider::List() {
    return Answer([](auto done) { GamesService::Get().ListGames(std::move(done)); });
}

engine::Task<GamesServiceCloudSaveProvider::Slot> GamesServiceCloudSaveProvider::Look() {
    const GamesAnswer list = co_await List();
    Slot slot{.status = list.status};
    for (const SavedGame& game : list.games) {
        if (game.name != SaveName())
            continue;
        const std::size_t place = game.description.find(timePrefix);
        if (game.description.find(saveV2Identifier) == game.description.npos) {
            if (!slot.old)
                slot.old = game;
        } else if (const auto time = place == game.description.npos
                                         ? std::nullopt
                                         : engine::ToNumber<std::int64_t>(
                                               std::string_view(game.description).substr(place + timePrefix.size()))) {
            slot.time = std::max(slot.time.value_or(-1), *time);
        } else {
            slot.isUnknown = true;
        }
    }
    co_return slot;
}

engine::Task<std::int64_t> GamesServiceCloudSaveProvider::GetLastSaveTime() {
    if (!Active())
        co_return -1;
    const Slot slot = co_await Look();
    co_return slot.status == 0 ? slot.time.value_or(-1) : -1;
}

engine::Task<SaveSelectionType> GamesServiceCloudSaveProvider::Resolve(std::optional<framework::Save> localSave) {
    if (!initialized)
        co_return SaveSelectionType::LocalIsNewer;
    const SaveSelectionType selected = co_await resolver.Resolve(localSave);
    if (selected == SaveSelectionType::UserSelectedLocal)
        co_await GiveUpSave();
    co_return selected;
}

engine::Task<> GamesServiceCloudSaveProvider::GiveUpSave() { settledTime = co_await GetLastSaveTime(); }

engine::Task<AsyncResult<>> GamesServiceCloudSaveProvider::Save(EncodedSave save, SaveMetaInfo metaInfo) {
    if (!initialized)
        co_return AsyncResult<>(-1, "The games-service platform is not initialised");
    const Slot slot = co_await Look();
    if (slot.status != 0 || slot.isUnknown)
        co_return Fail("Nobody knows how late the cloud's save is: it stays", slot.status);
    if (slot.time.value_or(-1) > std::max(metaInfo.SaveTime, settledTime))
        co_return Fail("The cloud has a later save: it stays", 0);

    std::string oldBytes;
    if (slot.old)
        if (const GamesAnswer old = co_await Open(SaveName()); old.status == 0 && !old.games.empty()) {
            const int handle = old.games[0].handle;
            const GamesAnswer read =
                co_await Answer([handle](auto done) { GamesService::Get().ReadGame(handle, std::move(done)); });
            if (read.status != 0)
                co_return Fail("The cloud's old save cannot be read: it stays", read.status);
            oldBytes = read.bytes;
            co_await Answer([handle](auto done) { GamesService::Get().DeleteGame(handle, std::move(done)); });
        }

    const GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty())
        co_return Fail("Failed open to write with " + std::to_string(opened.status), opened.status);
    SavedGame game = opened.games[0];
    game.playedSeconds = metaInfo.SaveTime;
    game.description =
        std::string(saveV2Identifier) + ";" + std::string(timePrefix) + std::to_string(metaInfo.SaveTime);
    Logger::Log(tag,
                "Saving to cloud:\n" + game.name + "\n" + std::to_string(game.playedSeconds) + "\n" + game.description);
    const GamesAnswer written = co_await Commit(game, std::move(save.EncodedData));
    if (written.status != 0) {
        if (slot.old && !oldBytes.empty())  // it was deleted for the new one
            co_await Commit(*slot.old, std::move(oldBytes));
        co_return Fail("Error save write to cloud: " + std::to_string(written.status) + " " + game.description,
                       written.status);
    }
    settledTime = metaInfo.SaveTime;
    Logger::Log(tag, "Success save write to cloud");
    co_return AsyncResult<>();
}

engine::Task<AsyncResult<EncodedSave>> GamesServiceCloudSaveProvider::Load(SaveLoadOptions) {
    using Result = AsyncResult<EncodedSave>;
    if (!Active())
        co_return Result(-1, {});
    const GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty()) {
        const AsyncResult<> failed = Fail("Open save fail " + std::to_string(opened.status), opened.status);
        co_return Result(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
    }
    const int handle = opened.games[0].handle;
    GamesAnswer read = co_await Answer([handle](auto done) { GamesService::Get().ReadGame(handle, std::move(done)); });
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
    const GamesAnswer list = co_await List();  // to open a save that is missing would make one
    if (std::ranges::find(list.games, SaveName(), &SavedGame::name) == list.games.end())
        co_return false;
    const GamesAnswer opened = co_await Open(SaveName());
    if (opened.status != 0 || opened.games.empty())
        co_return false;
    const int handle = opened.games[0].handle;
    const GamesAnswer deleted =
        co_await Answer([handle](auto done) { GamesService::Get().DeleteGame(handle, std::move(done)); });
    co_return deleted.status == 0;
}

}  // namespace framework
