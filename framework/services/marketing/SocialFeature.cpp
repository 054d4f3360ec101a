/*
 * Signs the player in to the games service and reports scores and achievement progress to it,
 * turning its callbacks into tasks that can be awaited. Each attempt to sign in stores its
 * answer's text in the preferences, and the next start reads it to decide whether to ask again. A
 * failed sign-in doesn't fail the start, because InitProcess drops the result.
 */
#include "framework/services/marketing/SocialFeature.h"

#include "engine/core/Answer.h"
#include "engine/core/Clock.h"
#include "engine/core/Completion.h"
#include "engine/data/Preferences.h"
#include "engine/phone/GamesService.h"

namespace framework {

using engine::GamesAnswer;
using engine::GamesService;
using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char* LastStateAuthenticatedKey = "last_state_authenticated_play_service";
// Compared with the stored answer letter by letter, so it must equal the text that the service
// gives on cancelling.
constexpr const char* CanceledKey = "Authentication canceled";
}  // namespace

void SocialConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("AndroidEnabled", AndroidEnabled)("IOSEnabled", IOSEnabled);
    archive("DoNotReconnectToTheSaveCloud", DoNotReconnectToTheSaveCloud);
    archive("ShowAchievementCompletionBanner", ShowAchievementCompletionBanner);
}

SocialFeature::SocialFeature(const SocialConfig& config)
    : Feature(FeatureDependencyType::Social, "Social Feature"), config(config) {}

// The game starts with or without an account.
engine::Task<AsyncResult<>> SocialFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    const bool hasCancelled = Preferences::Get().GetText(LastStateAuthenticatedKey) == CanceledKey;
    // A past cancel alone doesn't stop the sign-in: DoNotReconnectToTheSaveCloud must be set too.
    // With AndroidEnabled off, nobody is asked at the start, but Authenticate can still be called
    // directly.
    if (config.AndroidEnabled && !(hasCancelled && config.DoNotReconnectToTheSaveCloud))
        co_await Authenticate();
    co_return AsyncResult<>();
}

engine::Task<AsyncResult<>> SocialFeature::Authenticate() {
    constexpr double longestWait = 30;  // seconds; the sign-in's own window may never answer
    if (GamesService::Get().IsSignedIn())
        co_return AsyncResult<>();
    engine::Completion<GamesAnswer> answered;
    // The callback has its own copy of the completion, so an answer that comes after the 30
    // seconds still has something to complete.
    GamesService::Get().SignIn([answered](GamesAnswer answer) mutable { answered.Complete(std::move(answer)); });
    const double begin = engine::Clock::Get().SinceBoot();
    co_await engine::Until([=] { return answered.IsDone() || engine::Clock::Get().SinceBoot() - begin > longestWait; });
    // Awaiting a completion that is done gives its answer at once. After a timeout, status -1
    // stands in for the answer, and "No answer" isn't the cancel text, so the next start may ask
    // again.
    const GamesAnswer answer = answered.IsDone() ? co_await answered : GamesAnswer{.status = -1, .text = "No answer"};
    // Stored for success as well as failure, so a later sign-in wipes out an earlier cancel.
    Preferences::Get().Set(LastStateAuthenticatedKey, answer.text);
    Preferences::Get().Flush();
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
