/*
 * Decides whether the player may be asked for a rating and leads through the alerts that follow.
 * TryToOpenRate adds the first alert if Check allows it; a good answer goes on to the reward, if
 * one is due, and then to the review, a bad one to support. The final answers meet in Remember,
 * which stores either a rating date or a postponement date. Check reads these dates the next time,
 * and a date set by the backend can reopen the question.
 */
#include "framework/marketing/rate/RateFeature.h"

#include <memory>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"
#include "framework/marketing/rate/RateAlerts.h"
#include "framework/marketing/rate/RateRequester.h"
#include "framework/save/SaveFeature.h"

namespace framework {

void RateFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("ParamsFileName", ParamsFileName)("BgSprite", BgSprite)("GameSprite", GameSprite);
    archive("LikeButtonSprite", LikeButtonSprite)("RewardSprite", RewardSprite);
}

// These keys are the format of the parameter file. A key renamed here no longer matches existing
// files.
void RateParams::Describe(engine::Archive& archive) {
    archive("rate_reward_count", RateRewardCount)("min_session_time", MinSessionTime)("min_online_time", MinOnlineTime);
    archive("min_sessions_count", MinSessionsCount)("late_min_span", LateMinSpan)("enable_reward", EnableReward);
    archive("force_show_rate", ForceShowRate)("ignore_rewarded_check", IgnoreRewardedCheck);
    archive("enable_in_app_review", EnableInAppReview);
}

RateFeature::RateFeature(const RateFeatureConfig& config)
    : Feature(FeatureDependencyType::Rate, "Rate Feature"), config(config) {}
// Defined here because the unique_ptr needs the complete IRateRequester to delete it, and the
// header only declares that class.
RateFeature::~RateFeature() = default;

std::vector<FeatureDependencyType> RateFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Alerts, Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> RateFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    // The parameters must be read first, as EnableInAppReview chooses the requester.
    params = ContentFiles::Get().ReadParams<RateParams>(config.ParamsFileName);
    requester = RateRequesterFactory::Create(params.EnableInAppReview);
    co_return foundation::AsyncResult<>();
}

void RateFeature::DescribeState(engine::Archive& state) {
    state("rtdt", RateDate)("ltdt", LateDate)("rwrdd", Rewarded);
}

// Players who answered before the date that the backend has set are asked again.
void RateFeature::CheckForRateReset() {
    // Nothing is reset without a backend, without an answer, during a postponement, or for an
    // answer on or after the date. With the date at 2000, an answer from 1999 is reset and one
    // from 2000 is kept.
    const auto* backend = QNGC::Feature<ZELKFeature>();
    if (!backend || RateDate < 0 || LateDate >= 0 || RateDate >= backend->DayXTimestamp())
        return;
    RateDate = never;
    // Starts the waiting time, so that the player is not asked right after the reset but once
    // LateMinSpan has passed.
    LateDate = TimeModule::ActualTime();
}

bool RateFeature::IsRatingEnabledOnZELK() const {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    return backend && backend->RatingEnabled();
}

// Returns the first reason that applies, so the order decides what the caller is told when several
// do.
RateRequestStatus RateFeature::Check() const {
    using enum RateRequestStatus;
    const TimeModule& clock = TimeModule::Instance();
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // Comes before all other checks, so it even overrides an earlier rating or a missing game
    // connection.
    if (params.ForceShowRate)
        return ShowingAlert;
    if (!core || !core->GameConnected())
        return GameNotConnected;
    if (!IsRatingEnabledOnZELK())
        return DisabledInZelk;
    if (clock.SessionTime() < params.MinSessionTime)
        return NotEnoughSessionTime;
    if (clock.AfterResumeTime() < params.MinSessionTime)
        return NotEnoughTimeAfterResume;
    if (clock.OnlineTime() < params.MinOnlineTime)
        return NotEnoughOnlineTime;
    if (core->SessionsCount() < params.MinSessionsCount)
        return NotEnoughSessionsCount;
    // The wait must be exceeded: with LateDate 1000 and LateMinSpan 100, 1100 is still too early
    // and 1101 is enough.
    if (LateDate >= 0 && TimeModule::ActualTime() - LateDate <= params.LateMinSpan)
        return NotEnoughTimePassedAfterPreviousRate;
    return RateDate > 0 ? AlreadyRated : ShowingAlert;
}

// ShowingAlert as the result means that the alert has been added; with any other status nothing
// has happened. The blocks capture this, so the feature must outlive its alerts.
RateRequestStatus RateFeature::TryToOpenRate() {
    const RateRequestStatus status = Check();
    if (status != RateRequestStatus::ShowingAlert)
        return status;
    const auto alert = std::make_shared<RateAlert>();
    alert->BadRatedHandler = [this] { OnBadRate(); };
    alert->RateContinuedHandler = [this] { TryReward(); };
    alert->RatePostponedHandler = [this] { OnRatePostpone(); };
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
    return status;
}

// The reward is given once, unless IgnoreRewardedCheck is set. EnableReward false rules it out in
// either case.
bool RateFeature::GetCanTakeReward() const { return params.EnableReward && (!Rewarded || params.IgnoreRewardedCheck); }

void RateFeature::TryReward() {
    if (!GetCanTakeReward()) {
        AskForReview();
        return;
    }
    const auto alert = std::make_shared<RewardRateAlert>();
    alert->RewardTaken = [this] { RewardTakeRequest(); };
    alert->RewardCount = static_cast<double>(params.RateRewardCount);
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
}

void RateFeature::RewardTakeRequest() {
    IGameAdapter* game = QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    // Checked again when the reward is taken: if two reward alerts were added before either was
    // answered, the second finds Rewarded set and gives nothing.
    if (!GetCanTakeReward() || !game)
        return;
    Rewarded = true;  // set first, because giving the reward saves the game
    game->GiveRateReward(static_cast<double>(params.RateRewardCount));
    // Saved before the review question, so the reward is recorded whatever the player answers
    // there.
    QNGC::Feature<SaveFeature>()->Save();
    AskForReview();
}

void RateFeature::AskForReview() {
    const auto alert = std::make_shared<ReviewRateAlert>();
    alert->AppRatedHandler = [this] { OnGoodRate(); };
    alert->RatePostponedHandler = [this] { OnRatePostpone(); };
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
}

// Both answers count as rated, so Check reports AlreadyRated after a bad one too. The requester
// exists only after InitProcess.
void RateFeature::OnRateApp(bool good) {
    if (good)
        requester->Request();
    else
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<BadRateAlert>());
    Remember(TimeModule::ActualTime(), never, good);
}

// Clears the rating date, so that after the waiting time Check can allow the question again.
void RateFeature::OnRatePostpone() { Remember(never, TimeModule::ActualTime(), false); }

// Callers pass never for one of the two dates, so a player is either rated or postponed, not both.
// The fields are set before Save because DescribeState takes the values from them.
void RateFeature::Remember(std::int64_t rated, std::int64_t later, bool good) {
    RateDate = rated;
    LateDate = later;
    // The event is skipped without an analytics adapter; the dates are saved all the same.
    if (IAnalyticsAdapter* analytics = QNGC::Feature<CoreDefaultsFeature>()->AnalyticsAdapter())
        analytics->PostEvent("рейтилка", {{"оценка", good ? "понравилось" : "позже"}},
                             {.day = true, .currentSession = true});
    QNGC::Feature<SaveFeature>()->Save();
}

}  // namespace framework
