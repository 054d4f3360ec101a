/*
 * Loads the list of other games from the backend and decides when their icons are due for a new
 * download. LoadBanners shares one running request among its callers and repeats it after
 * failures, while Load does a single attempt and updates the state they check. LoadBanner passes
 * the icon request to GameIconsLoader and keeps the download times, which are part of the save.
 */
#include "framework/marketing/games/QNGamesFeature.h"

#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/core/Answer.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Log.h"
#include "framework/backend/network/NetworkApiRequest.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

using engine::Json;
using foundation::AsyncResult;
using foundation::Operation;

namespace {

struct ServerResponseData {
    void Describe(engine::Archive& archive) { archive("banners", BannersData); }

    std::vector<BannerData> BannersData;
};

struct IconDownload {
    void Describe(engine::Archive& archive) { archive("id", id)("time", time); }

    int id = 0;
    std::int64_t time = 0;
};

}  // namespace

void QNGamesFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("androidUrl", androidUrl)("iOSUrl", iOSUrl)("timeoutLoadIcon", listTimeout);
}

QNGamesFeature::QNGamesFeature(const QNGamesFeatureConfig& config)
    : InstantFeature(FeatureDependencyType::QNGames, "QNGames Feature"), config(config) {}

// LoadBanner uses CoreDefaultsFeature without a null check, so it has to be there first.
std::vector<FeatureDependencyType> QNGamesFeature::DependencyMask() const {
    return {FeatureDependencyType::CoreDefaults};
}

// Serves both saving and reading: the map is copied to a list, the archive writes or fills the
// list, and the list is copied back. When saving, the last step changes nothing. The keys must be
// numbers, or stoi throws.
void QNGamesFeature::DescribeState(engine::Archive& state) {
    std::vector<IconDownload> times;
    for (const auto& [id, time] : bannersUpdateTime)
        times.push_back({std::stoi(id), time});
    state("bnrstmupdt", times);
    for (const IconDownload& icon : times)
        bannersUpdateTime[std::to_string(icon.id)] = icon.time;
}

Operation<> QNGamesFeature::LoadBanners() {
    // Each failed attempt raises tryCount, so after 3 failures this and later calls return the
    // error without a new request.
    while (!dataLoaded && TryCountLeft()) {
        if (!loading)
            loading = Load();
        // Copied because Load clears the member before it finishes.
        const Operation<> now = *loading;
        co_await now;
    }
    co_return dataLoaded ? AsyncResult<>() : AsyncResult<>(-1, "The list could not be loaded");
}

Operation<> QNGamesFeature::Load() {
    using Result = AsyncResult<ServerResponseData>;
    const Result answer = co_await engine::Answer<Result>([&](engine::Done<Result> done) {
        const auto request = std::make_shared<NetworkGetRequest>(
            config.androidUrl, Json(),
            [done, url = config.androidUrl](const Json& response) {
                ServerResponseData data;
                // A response that can't be read ends as a failed attempt with code -1. Without the
                // catch, done would not be called and the waiting coroutine would not go on.
                try {
                    engine::JsonReader(response, url).Any(data);
                } catch (const std::exception& error) {
                    return done({-1, error.what()});
                }
                done(data);
            },
            [done](std::int64_t code, std::string why) {
                // Code 0 is turned into -1 so that a failure never carries 0.
                done({code == 0 ? -1 : code, std::move(why)});
            });
        request->RequestTimeout = config.listTimeout;
        request->Start();
    });
    // Cleared before the waiters resume, so that the first of them can start the next attempt and
    // the others join it.
    loading.reset();
    if (!answer.Success()) {
        ++tryCount;
        co_return answer;
    }
    bannersData = answer.Result().BannersData;
    dataLoaded = true;
    co_return {};
}

Operation<GameIconsLoader::Texture> QNGamesFeature::LoadBanner(BannerData banner) {
    // A new banner gets time 0, which normally makes its icon overdue. The reference stays valid
    // during the wait because insertions into a std::map don't move its elements.
    std::int64_t& lastUpdate = bannersUpdateTime[std::to_string(banner.bannerId)];
    const std::int64_t now = TimeModule::ActualTime();
    const std::int64_t lifetime = QNGC::Feature<CoreDefaultsFeature>()->QnGamesTimeToLive();
    // With lastUpdate 1000 and a lifetime of 100, the update is forced from 1101 on, not yet at
    // 1100.
    const auto icon = co_await icons.LoadIcon(banner, lastUpdate + lifetime < now);
    if (!icon.Success())
        co_return {icon.ErrorCodeOrDefault(), icon.ErrorMessage()};
    // A stored time in the future means that the clock was set back. It is pulled to now, or the
    // icon would count as current until the clock had caught up.
    if (icon.Result().isFresh || now < lastUpdate)
        lastUpdate = now;
    co_return icon.Result().texture;
}

}  // namespace framework
