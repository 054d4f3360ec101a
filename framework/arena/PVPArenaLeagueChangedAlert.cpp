#include "framework/arena/PVPArenaLeagueChangedAlert.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "framework/arena/ArenaPictures.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Window.h"

namespace framework {

namespace {

PVPArenaFeature& Arena() { return *QNGC::Feature<PVPArenaFeature>(); }

int PointsOf(int league) {
    constexpr int afterLast = 500;
    const IPVPArenaConfiguration& all = Arena().Configuration();
    if (const auto* rules = all.GetLeague(league))
        return rules->Points;
    const auto* last = all.GetLeague(all.LeagueCount());
    return last ? last->Points + afterLast : 0;
}

}  // namespace

void PVPArenaLeagueChangedAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", titleText).Needs("Panel/Icon", leagueIcon).Needs("Buttons/Yes/Title", okButtonText);
    archive.Needs("Bar/Fill", progress).Needs("Bar/Points/Amount", pointsText);
    archive.Needs("From/Icon", previousLeagueIcon).Needs("From/Points/Amount", previousLeaguePointsText);
    archive.Finds("Reward", rewardIcon);
    archive.Needs("To/Icon", currentLeagueIcon).Needs("To/Points/Amount", currentLeaguePointsText);
    archive.Needs("Bar/Points/Icon", pointsIcon).Needs("From/Points/Icon", previousLeaguePointsIcon);
    archive.Needs("To/Points/Icon", currentLeaguePointsIcon).Needs("To/Points", currentLeaguePointsContainer);
    archive.Needs("To/End", currentLeaguePointsPlaceholder);
}

void PVPArenaLeagueChangedAlertController::OnStart() {
    const PVPArenaLeagueChange& change = Shown().LeagueChange;
    const engine::TextTable& texts = engine::TextTable::Get();
    titleText->text = Arena().GetLeagueName(change.CurrentLeague) + " " + texts.Find("PVP_ARENA_LEAGUE_SUBNAME");
    ArenaPictures::ShowLeague(*leagueIcon, change.CurrentLeague, true);
    if (CanTakeReward())
        okButtonText->text = texts.Find("PVP_ARENA_TAKE_REWARD");
    for (const auto& icon : {pointsIcon, previousLeaguePointsIcon, currentLeaguePointsIcon})
        ArenaPictures::ShowPoints(*icon);
    if (rewardIcon) {
        const auto* look = Arena().ViewConfiguration().GetLeagueViewConfiguration(change.CurrentLeague);
        ArenaPictures::Show(*rewardIcon, CanTakeReward() && look ? look->LeagueRiseRewardSprite : std::string());
    }
    Window::Of(*this)->onClose.Connect(this, [this] {
        if (CanTakeReward())
            for (const int league : std::vector(Arena().SeasonState().PendingLeagueRewards()))
                if (league <= Shown().LeagueChange.CurrentLeague)
                    Arena().TakeLeagueReward(league);
    });
    Arena().OnLeagueShown(change);
    ShowWay(change.PreviousLeague, change.PreviousPoints);
    progress->fillAmount = ShareOf(change.PreviousLeague, change.PreviousPoints);
    Start(AnimateProgress());
}

bool PVPArenaLeagueChangedAlertController::CanTakeReward() const {
    return alert && Shown().LeagueChange.RisenUp() && Shown().CanTakeLeagueReward;
}

engine::Task<> PVPArenaLeagueChangedAlertController::AnimateProgress() {
    constexpr float enters = 0.6f, fills = 0.5f;
    const PVPArenaLeagueChange change = Shown().LeagueChange;
    co_await engine::RealSeconds(enters);
    engine::Animate(progress.Get(), &engine::Image::fillAmount, change.RisenUp() ? 1.0f : 0.0f, fills).RealTime();
    co_await engine::RealSeconds(fills);
    // the last step of the tween could still change the bar, which now shows another league
    engine::StopTweens(progress.Get());
    ShowWay(change.CurrentLeague, change.CurrentPoints);
    progress->fillAmount = change.RisenUp() ? 0.0f : 1.0f;
    engine::Animate(progress.Get(), &engine::Image::fillAmount, ShareOf(change.CurrentLeague, change.CurrentPoints),
                    fills)
        .RealTime();
}

// Shows this league at the beginning of the bar and, if there is one, the next league at its end.
void PVPArenaLeagueChangedAlertController::ShowWay(int league, int points) {
    const bool isLast = league >= Arena().Configuration().LeagueCount();
    pointsText->text = std::to_string(points) + (isLast ? std::string() : "/" + std::to_string(PointsOf(league + 1)));
    ArenaPictures::ShowLeague(*previousLeagueIcon, league);
    ArenaPictures::ShowLeague(*currentLeagueIcon, isLast ? Shown().LeagueChange.CurrentLeague : league + 1);
    currentLeagueIcon->greyed = isLast;
    currentLeaguePointsContainer->SetActive(!isLast);
    currentLeaguePointsPlaceholder->SetActive(isLast);
    previousLeaguePointsText->text = std::to_string(PointsOf(league));
    currentLeaguePointsText->text = std::to_string(PointsOf(league + 1));
}

float PVPArenaLeagueChangedAlertController::ShareOf(int league, int points) const {
    const int begin = PointsOf(league), end = PointsOf(league + 1);
    if (end <= begin)
        return 1;
    return std::clamp(static_cast<float>(points - begin) / static_cast<float>(end - begin), 0.0f, 1.0f);
}

}  // namespace framework
