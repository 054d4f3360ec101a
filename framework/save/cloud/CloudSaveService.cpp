/*
 * Decides whether this device's castle may replace the one in the cloud, by comparing their
 * SaveLines. Look() asks the provider what is there and keeps a differing castle in `found`, which
 * Choose() and Load() then use. Save() passes MayReplace() to the provider, so the cloud's data is
 * judged again just before it is overwritten. `there` remembers what the cloud is known to have
 * and can spare Look() a download, while `givenUp` names a castle that may be overwritten.
 */
#include "framework/save/cloud/CloudSaveService.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/InBackground.h"
#include "engine/data/JsonView.h"
#include "engine/data/Preferences.h"
#include "framework/save/cloud/GamesServiceCloudSaveProvider.h"
#include "framework/save/cloud/SaveSelectionResolver.h"
#include "framework/save/deliveries/Deliveries.h"

namespace framework {

using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char* playerIdKey = "plrId";
}

CloudSaveService::CloudSaveService(std::shared_ptr<const SaveCodec> codec, Deliveries& deliveries)
    : provider(std::make_unique<GamesServiceCloudSaveProvider>()), codec(std::move(codec)), deliveries(deliveries) {}
CloudSaveService::~CloudSaveService() = default;

void CloudSaveService::SavePlayerId(const std::string& playerId) {
    Preferences::Get().Set(playerIdKey, playerId);
    Preferences::Get().Flush();
}

std::string CloudSaveService::GetSavedPlayerId() { return Preferences::Get().GetText(playerIdKey); }

engine::Task<AsyncResult<>> CloudSaveService::Save(framework::Save save) {
    SavePlayerId(provider->PlayerId());
    const SaveLine line = SaveLine::Of(save);
    const SaveMetaInfo meta = save.SaveMetaInfoOrFallback().value_or(SaveMetaInfo());
    // The lambda holds its own copies of the save and of the codec pointer, so the background work
    // doesn't depend on this object.
    EncodedSave encoded = co_await engine::InBackground([save, codec = codec] { return codec->EncodeSave(save); });
    line.Remember();  // done before sending, because the answer may never come
    const AsyncResult<> written = co_await provider->Save(
        std::move(encoded), meta, [this, line](const EncodedSave& bytes) { return MayReplace(line, bytes); });
    // After a failure it is uncertain what the cloud has, even if MayReplace() has just noted it,
    // so the next Look() has to read the data.
    there = written.Success() ? std::optional(line) : std::nullopt;
    if (there)
        deliveries.OnCloudHas(save);
    co_return written;
}

// Unreadable data may have been damaged on its way, so it is kept the first time. If it is unreadable again, it is no
// castle, and may be replaced.
bool CloudSaveService::MayReplace(const SaveLine& local, const EncodedSave& bytes) {
    const framework::Save save = codec->DecodeSave(bytes);
    // A save without entries in "gm" counts as unreadable too. exchange() returns the old flag:
    // false the first time, true the second, unless a readable save has reset it in between.
    if (!save.Valid() || engine::JsonView(save.Data())["gm"].Items().empty())
        return std::exchange(wasUnreadable, true);
    wasUnreadable = false;
    there = SaveLine::Of(save);
    // Returns before OnGivenUp(), so that a castle which the local one contains isn't reported as
    // given up.
    if (local.Contains(*there))
        return true;
    const bool isGivenUp = local.Includes(*there) || givenUp.Includes(*there);
    if (isGivenUp)
        deliveries.OnGivenUp(save);
    return isGivenUp;
}

// A failed read isn't kept, so the next call tries again. A successful one is reused until Look()
// clears it.
engine::Task<ISaveService::Loaded> CloudSaveService::Load(SaveLoadOptions options) {
    if (!found) {
        const AsyncResult<EncodedSave> encoded = co_await Read(std::move(options));
        if (!encoded.Success())
            co_return Loaded(encoded.ErrorCodeOrDefault(), encoded.ErrorMessage());
        found = codec->DecodeSave(encoded.Result());
    }
    co_return Loaded(found);
}

engine::Task<AsyncResult<EncodedSave>> CloudSaveService::Read(SaveLoadOptions options) {
    constexpr int tries = 3;
    constexpr double longestWait = 2;  // seconds after which no further attempt is made
    const double end = engine::Clock::Get().SinceBoot() + longestWait;
    AsyncResult<EncodedSave> read = co_await provider->Load(options);
    // The clock is checked only between attempts: three quick failures use up all tries, but a
    // first attempt of 2.5 seconds is also the last.
    for (int i = 1; i < tries && !read.Success() && engine::Clock::Get().SinceBoot() < end; ++i)
        read = co_await provider->Load(options);
    // An empty SaveLine means that the cloud has answered, though its castle hasn't been looked at
    // yet. HasAnswered() is therefore true for an empty cloud as well.
    there = read.Success() ? std::optional<SaveLine>(SaveLine()) : std::nullopt;
    co_return read;
}

engine::Task<CloudSaveService::Found> CloudSaveService::Look(SaveLine local) {
    found.reset();
    // Works on a copy, because `there` may change while the coroutine waits.
    if (const auto known = there; known && local.Includes(*known))
        if (co_await provider->GetLastSaveTime() == known->Time())
            co_return Found::Ours;  // nothing was written to the cloud since the last answer
    const AsyncResult<EncodedSave> read = co_await Read({});
    if (!read.Success())
        co_return Found::NoAnswer;
    if (read.Result().EncodedData.empty() || MayReplace(local, read.Result()))
        co_return Found::Ours;
    // MayReplace() refused because it couldn't read the data, so there is no castle to offer to
    // the player.
    if (wasUnreadable) {
        there.reset();
        co_return Found::NoAnswer;
    }
    found = codec->DecodeSave(read.Result());
    co_return Found::Another;
}

engine::Task<SaveSelectionType> CloudSaveService::Resolve(std::optional<framework::Save> localSave) {
    // Without a local save Look() isn't called at all. No answer from the cloud also leaves the
    // local save in use.
    if (!localSave || co_await Look(SaveLine::Of(*localSave)) != Found::Another)
        co_return SaveSelectionType::LocalIsNewer;
    co_return co_await Choose(*localSave);
}

// Needs `found`, so it may only follow Found::Another. Choosing the local castle writes nothing
// yet; it lets a later Save() pass MayReplace().
engine::Task<SaveSelectionType> CloudSaveService::Choose(framework::Save localSave) {
    const SaveSelectionType selected = co_await SaveSelectionResolver::Resolve(std::move(localSave), *found);
    if (selected == SaveSelectionType::UserSelectedLocal)
        givenUp = SaveLine::Of(*found);
    co_return selected;
}

// Deletes nothing in the cloud, but allows a later Save() to replace the castle that was found.
engine::Task<> CloudSaveService::Discard() {
    if (found)
        givenUp = SaveLine::Of(*found);
    co_return;
}

}  // namespace framework
