#include "framework/save/cloud/SocialFeature.h"

#include "engine/core/AnswerWithin.h"
#include "engine/core/Clock.h"
#include "engine/core/Completion.h"
#include "engine/data/Preferences.h"
#include "engine/phone/GamesService.h"
#include "foundation/Logger.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework {

using engine::GamesAnswer;
using engine::GamesService;
using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char* LastStateAuthenticatedKey = "last_state_authenticated_play_service";
constexpr const char* CanceledKey = "Authentication canceled";

// If the game hangs at its start, the last step in the log shows where.
void LogStep(int step) { foundation::Logger::Log("SocialFeature", "START INIT_" + std::to_string(step)); }

}  // namespace

void SocialConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("AndroidEnabled", AndroidEnabled)("IOSEnabled", IOSEnabled);
    archive("DoNotReconnectToTheSaveCloud", DoNotReconnectToTheSaveCloud);
    archive("ShowAchievementCompletionBanner", ShowAchievementCompletionBanner);
}

SocialFeature::SocialFeature(const SocialConfig& config)
    : Feature(FeatureDependencyType::Social, "Social Feature"), config(config) {}

// The game starts with or without an account. If there seems to be no network, the start doesn't wait for the sign-in.
engine::Task<AsyncResult<>> SocialFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage& storage) {
    isActive = config.AndroidEnabled;
    if (!isActive) {
        LogStep(6);
        co_return AsyncResult<>();
    }
    LogStep(1);
    const bool hasCancelled = Preferences::Get().GetText(LastStateAuthenticatedKey) == CanceledKey;
    LogStep(2);
    LogStep(3);
    if (hasCancelled && config.DoNotReconnectToTheSaveCloud) {
        LogStep(3);
        LogStep(4);
    } else {
        LogStep(5);
        const engine::TaskHandle signingIn = tasks.Start(SignIn());
        const auto* backend = storage.GetFeature<ZELKFeature>();
        co_await engine::Until([&] { return !signingIn.Running() || (backend && backend->NoInternetConnection()); });
    }
    co_return AsyncResult<>();
}

engine::Task<> SocialFeature::SignIn() { co_await Authenticate(); }

engine::Task<AsyncResult<>> SocialFeature::Authenticate() {
    constexpr double longestWait = 30;  // seconds; the sign-in's own window may never answer
    LogStep(7);
    if (!isActive) {
        LogStep(8);
        co_return AsyncResult<>(-1, "No active social platform");
    }
    LogStep(9);
    if (GamesService::Get().IsSignedIn()) {
        LogStep(10);
        co_return AsyncResult<>();
    }
    LogStep(11);
    const auto answer = co_await engine::AnswerWithin(longestWait, GamesAnswer{.status = -1, .text = "No answer"},
                                                      [](auto done) { GamesService::Get().SignIn(std::move(done)); });
    LogStep(12);
    Preferences::Get().Set(LastStateAuthenticatedKey, answer.text);
    LogStep(13);
    Preferences::Get().Flush();
    LogStep(14);
    LogStep(answer.status == 0 ? 15 : 16);
    if (answer.status != 0)
        co_return AsyncResult<>(-1, "Authenticate Failed With Message: " + answer.text);
    co_return AsyncResult<>();
}

engine::Task<AsyncResult<>> SocialFeature::ReportLeaderboardScore(std::string id, std::int64_t score) {
    const auto answer = co_await engine::Answer<GamesAnswer>(
        [&](auto done) { GamesService::Get().ReportScore(std::move(id), score, std::move(done)); });
    co_return answer.status == 0 ? AsyncResult<>() : AsyncResult<>(-1, "Report Leaderboard Score Failed");
}

engine::Task<AsyncResult<>> SocialFeature::ReportAchievementProgress(std::string id, double progress) {
    const auto answer = co_await engine::Answer<GamesAnswer>(
        [&](auto done) { GamesService::Get().ReportProgress(std::move(id), progress, std::move(done)); });
    co_return answer.status == 0 ? AsyncResult<>() : AsyncResult<>(-1, "Report Achievement Progress Failed");
}

void SocialFeature::ShowAchievementsUI() { GamesService::Get().ShowAchievements(); }
void SocialFeature::ShowLeaderboardUI() { GamesService::Get().ShowBoards(); }

}  // namespace framework
