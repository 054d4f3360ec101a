#include "framework/arena/PVPArenaSeasonEndedAlert.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "framework/arena/ArenaPictures.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/uikit/Window.h"

namespace framework {

void PVPArenaSeasonEndedWithBadgeAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Text", descrText).Needs("Icon", seasonImage).Finds("Rays", rays);
}

void PVPArenaSeasonEndedWithBadgeAlertController::OnStart() {
    TellOfEnd();
    Window::Of(*this)->onClose.Connect(this, [this] { ReturnAlert(); });
}

void PVPArenaSeasonEndedWithBadgeAlertController::TellOfEnd() {
    constexpr float seconds = 40, degrees = 360;
    auto& arena = *QNGC::Feature<PVPArenaFeature>();
    const int season = Shown().Season, league = Shown().League;
    UpdateView();
    if (rays)
        engine::TurnBy(rays.Get(), degrees, seconds).With(engine::Ease::Linear).RealTime().Repeat(-1);
    ByItself([&] {
        arena.TryAddSeasonBadge(season, league);
        arena.TryAddTopLeagueBadge(league);
        arena.OnSeasonEndShown(season);
    });
}

void PVPArenaSeasonEndedWithBadgeAlertController::UpdateView() {
    descrText->text = engine::TextTable::Get().Find("PVP_ARENA_SEASON_END_DESC_1", {std::to_string(Shown().Season)});
    ArenaPictures::ShowSeason(*seasonImage, Shown().Season);
}

void PVPArenaSeasonEndedWithoutBadgeAlertController::UpdateView() {
    const bool couldEarn = QNGC::Feature<PVPArenaFeature>()->Configuration().LeagueToGetBadge.has_value();
    descrText->text = engine::TextTable::Get().Find(
        couldEarn ? "PVP_ARENA_SEASON_END_DESC_4" : "PVP_ARENA_SEASON_END_DESC_3", {std::to_string(Shown().Season)});
    constexpr int last = 1'000'000;
    ArenaPictures::ShowSeason(*seasonImage, std::min(Shown().Season, last) + 1);
}

}  // namespace framework
