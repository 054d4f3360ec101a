/*
 * Runs the arena screen: a left block with the season's players and a right block for battles,
 * rewards and energy. OnStart wires the blocks' events to the arena feature, draws the state
 * already known and then asks the server for a newer one. Answers reach the screen through the
 * feature's events, which call UpdateData. OnUpdate refreshes the timers each frame, starts
 * another load when something is due, and closes the screen once the season is no longer active.
 * Loads share updatingState, pause and nextLoad, which keep requests from overlapping or following
 * too closely.
 */
#include "framework/arena/PVPArenaFragment.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/PVPArenaContentView.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/PVPArenaLeaguesPanel.h"
#include "framework/arena/PVPArenaMenuView.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

// Seconds between requests; the pause grows while the server doesn't answer.
constexpr float shortestPause = 5, longestPause = 60;

void PVPArenaFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    // The rest of the code uses both blocks without null checks.
    archive.Needs("Season", leftBlock).Needs("League", rightBlock);
}

void PVPArenaFragment::OnStart() {
    arena = QNGC::Feature<PVPArenaFeature>();
    if (!arena || !arena->ActualState())
        return CloseRequest();
    // Must be set before UpdateData, which passes it to the left block.
    selectedLeague = arena->ActualState()->PlayerLeague;
    arena->ArenaSynchronized.Connect(this, &PVPArenaFragment::UpdateData);
    arena->EnergyUpdated.Connect(this, &PVPArenaFragment::UpdateData);
    // The choice is kept in selectedLeague, so later synchronizations redraw the same league
    // instead of jumping back to the player's own.
    leftBlock->LeagueChanged.Connect(this, [this](int league) {
        selectedLeague = league;
        UpdatePlayers();
    });
    leftBlock->PlayerClicked.Connect(this, [this](const std::string& id) {
        if (!IsDoubleTap())
            ShowPlayer(id);
    });
    rightBlock->Attacking.Connect(this, [this] { arena->RequestBattle(); });
    rightBlock->HistorySelected.Connect(this, [this] { arena->RequestBattleHistoryScreen(); });
    rightBlock->TakingReward.Connect(this, [this] { Start(TakeReward()); });
    rightBlock->PurchasingEnergy.Connect(this, &PVPArenaFragment::PurchaseEnergy);
    rightBlock->LeaguesSelected.Connect(this, &PVPArenaFragment::OpenLeagues);
    UpdateData();
    Start(Begin());
}

// Looks the feature up itself, so it doesn't depend on OnStart having set arena. The result is 1
// or 0, not a number of rewards.
int PVPArenaFragment::News() const {
    const auto* feature = QNGC::Feature<PVPArenaFeature>();
    return feature && feature->CanTakeReward();
}

engine::Task<> PVPArenaFragment::Begin() {
    co_await LoadData();
    // Runs after the load, so that events are judged by the newest answer. The season's end is
    // left out here because OnDestroy handles it.
    co_await arena->ProcessAccumulatedEvents(false, {.ShowSeasonEnd = false, .ShowLeagueChange = true});
}

engine::Task<> PVPArenaFragment::LoadData() {
    updatingState = true;
    const auto answer = co_await arena->SynchronizeState(false, true);
    updatingState = false;
    // After a success, repeated failures give pauses of 10, 20, 40 and then 60 seconds; one
    // success brings back 5.
    pause = answer.Success() ? shortestPause : std::clamp(pause * 2, shortestPause, longestPause);
    nextLoad = engine::Clock::Get().RealTime() + pause;
    // The exchange lets only the first failure in a row show the toast; the next success clears
    // the flag below.
    if (!answer.Success() && !std::exchange(isToldOffline, true))
        ShowToast(NotificationType::Warning, "CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
    isToldOffline = isToldOffline && !answer.Success();
}

void PVPArenaFragment::UpdateData() {
    leftBlock->SetData(*arena->ActualState(), selectedLeague);
    rightBlock->SetData(*arena->ActualState());
    UpdatePlayers();
}

void PVPArenaFragment::UpdatePlayers() { leftBlock->UpdatePlayers(selectedLeague, *arena->ActualState()); }

void PVPArenaFragment::ShowPlayer(const std::string& id) {
    ScreensController& screens = QNGC::Feature<ScreensFeature>()->CoreScreensSystem();
    if (!screens.Factory.Clans)
        return screens.OpenPlayerInfo(id);
    // Blocks further requests until FindUser answers, since the callback resets the flag.
    if (std::exchange(isOpening, true))
        return;
    ShowLoader("");
    // The callback copies id, as the reference may not outlive this call, and checks self because
    // the screen may be gone by then.
    screens.Factory.Clans->FindUser(id, [self = engine::Ref(this), &screens, id](std::shared_ptr<const ClanUser> user) {
        if (!self)
            return;
        self->isOpening = false;
        self->HideLoader();
        screens.OpenPlayerInfo(id, std::move(user), nullptr);
    });
}

void PVPArenaFragment::OnUpdate() {
    CoreFragment::OnUpdate();
    if (!arena || !arena->Active()) {
        const remote::PVPArenaState* last = arena ? arena->ActualState() : nullptr;
        // At EndTime itself, the season is neither active nor ended. The screen stays open for that second.
        const bool isLastSecond = last && last->EndTime && !arena->SeasonEnded();
        if (!isLastSecond && Window().IsOpen())
            CloseRequest();
        return;
    }
    // From here on ActualState and EndTime are dereferenced unchecked, which relies on Active()
    // being true only when both are set.
    const remote::PVPArenaState& state = *arena->ActualState();
    const std::int64_t now = TimeModule::ActualTime();
    leftBlock->UpdateTime(*state.EndTime - now);
    rightBlock->UpdateTime(state);
    // An empty time is never due, and the comparison is strict: a time of 100 becomes due at 101.
    const auto isDue = [now](const remote::ArenaTime& time) { return time && *time < now; };
    const bool energyIsDue =
        !arena->InfiniteEnergy() && arena->EnergyState() && isDue(arena->EnergyState()->EnergyRegenTime);
    const bool rewardIsDue =
        !arena->Configuration().RewardForVictories && !state.CanTakeReward && isDue(state.RewardTime);
    const bool knowsNobody = state.Incomplete();
    // These conditions can stay true for many frames, so without updatingState and nextLoad each
    // frame would start another request.
    if ((energyIsDue || rewardIsDue || knowsNobody) && !updatingState && engine::Clock::Get().RealTime() >= nextLoad)
        Start(LoadData());
}

// Rejected taps also restart the interval: with taps at 10.0, 10.4 and 10.8, both later ones are
// refused. Players, energy and leagues share lastTap, so a quick tap on one after another is
// refused too.
bool PVPArenaFragment::IsDoubleTap() {
    constexpr double pauseOfTaps = 0.5;
    const double now = engine::Clock::Get().RealTime(), before = std::exchange(lastTap, now);
    return now - before < pauseOfTaps;
}

engine::Task<> PVPArenaFragment::TakeReward() {
    const auto taken = co_await arena->RequestRewardCollection();
    if (!taken.Success())
        foundation::Logger::Warning("PVPArenaFragment", "Reward collection failed with code " +
                                                            std::to_string(taken.ErrorCodeOrDefault()) + ": " +
                                                            taken.ErrorMessage());
    // Redraws after a failure as well.
    UpdateData();
}

void PVPArenaFragment::PurchaseEnergy() {
    if (!IsDoubleTap())
        arena->RequestEnergyRestoration({this, &PVPArenaFragment::UpdateData}, {});
}

void PVPArenaFragment::OpenLeagues() {
    if (IsDoubleTap())
        return;
    auto options = std::make_shared<PVPArenaLeaguesPanelOptions>();
    // Captures the feature rather than this, so the handler doesn't depend on the fragment's
    // lifetime.
    options->LeagueClickHandler = [arena = arena](int league) { arena->RequestLeagueRewardScreen(league); };
    QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenPVPArenaLeaguesPanel(std::move(options));
}

// This screen announces the end of a season only when it closes.
void PVPArenaFragment::OnDestroy() {
    CoreFragment::OnDestroy();
    if (!arena)
        return;
    // If the season has ended, Force makes the feature ask the server even when its last answer
    // still counts as fresh.
    arena->ProcessAccumulatedEvents(false, {.ShowOfflineBattles = false, .Force = arena->SeasonEnded()});
    arena->OnArenaScreenClosed();
}

}  // namespace framework
