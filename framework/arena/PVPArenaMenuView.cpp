#include "framework/arena/PVPArenaMenuView.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "foundation/DateUtils.h"
#include "framework/arena/ArenaPictures.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/PredefinedIconView.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/lists/BaseInfiniteController.h"

namespace framework {

namespace {

PVPArenaFeature& Arena() { return *QNGC::Feature<PVPArenaFeature>(); }

}  // namespace

void PVPArenaUserItemView::Describe(engine::Archive& archive) {
    archive.Needs("Rank", playerPlace).Needs("Cups/Amount", scoreText).Needs("Title", playerName);
    archive.Needs("Face/Icon", iconView).Needs("Face/Frame", frame).Needs("Selected", playerMark);
    archive.Needs("Cups/Icon", scoreIcon);
}

void PVPArenaUserItemView::Show(const remote::PVPArenaTopPlayer& player) {
    constexpr engine::Color others, own{1, 0.91f, 0.66f, 1};
    PlayerProfileCache& players = PlayerProfileCache::Get();
    const bool isLocal = players.IsLocalPlayer(player.PlayerId);
    playerId = player.PlayerId;
    playerMark->SetActive(isLocal);
    Owner()->Get<engine::Image>()->color = isLocal ? own : others;
    frame->sprite =
        engine::Assets::Get().LoadNow<engine::Sprite>(isLocal ? "sprites/kit/face_team" : "sprites/kit/face");
    playerPlace->text = std::to_string(player.Place);
    scoreText->text = std::to_string(player.Points);
    ArenaPictures::ShowPoints(*scoreIcon);
    Take(players.GetCachedPlayer(playerId));
    players.GetPlayer(playerId, {this, &PVPArenaUserItemView::Take});
}

void PVPArenaUserItemView::Take(const IPlayerProfile& profile) {
    if (profile.Id() != playerId)
        return;
    playerName->text = PlayerProfileCache::Get().NickOf(playerId);
    iconView->SetIcon(profile.Icon());
}

void PVPArenaDroplist::OnStart() {
    const remote::PVPArenaState* state = Arena().ActualState();
    int league = 0;
    for (const engine::Toggle* item : Owner()->GetBelow<engine::Toggle>(false))
        if (engine::Object* mark = item->Owner()->Child("Mine"))
            mark->SetActive(++league == (state ? state->PlayerLeague : 0));
}

void PVPArenaMenuView::Describe(engine::Archive& archive) {
    archive.Needs("Head/Icon", seasonImage).Needs("Head/Title", seasonText).Needs("Head/Timer/Time", timerText);
    archive.Needs("Leagues", leaguesDropdown).Needs("Head/Badge", badge).Needs("Head", upperBar);
    archive.Needs("Players/List/View/Content", rows);
    archive("withoutBadgeHeight", withoutBadgeHeight)("withBadgeHeight", withBadgeHeight);
    archive("withDaysColor", withDaysColor)("withoutDaysColor", withoutDaysColor);
}

void PVPArenaMenuView::OnStart() {
    leaguesDropdown->onChanged.Connect(this, [this](int option) { LeagueChanged.Raise(option + 1); });
    rows->onPress.Connect(this, [this](std::size_t row) { PlayerClicked.Raise(std::string(players[row].PlayerId)); });
    engine::TextTable::Get().onChanged.Connect(this, [this] { UpdateTime(std::exchange(lastTime, -1)); });
}

void PVPArenaMenuView::SetData(const remote::PVPArenaState& data, int selectedLeague) {
    seasonText->text = engine::TextTable::Get().Find("PVP_ARENA_SEASON", {data.Season});
    ArenaPictures::ShowSeason(*seasonImage, data.Season);
    leaguesDropdown->options.clear();
    for (const IPVPArenaLeagueViewConfiguration& league : Arena().ViewConfiguration().LeagueViewConfigurations)
        leaguesDropdown->options.push_back(
            {Arena().GetLeagueName(league.League), engine::Assets::Get().LoadNow<engine::Sprite>(league.IconSprite)});
    leaguesDropdown->SetValue(selectedLeague - 1, false);
    leaguesDropdown->Refresh();
    const std::optional<int> badgeLeague = Arena().LeagueToGetBadge();
    const bool earnsBadge = badgeLeague && data.PlayerLeague >= *badgeLeague;
    badge->SetActive(earnsBadge);
    upperBar->preferredHeight = earnsBadge ? withBadgeHeight : withoutBadgeHeight;
}

void PVPArenaMenuView::UpdatePlayers(int league, const remote::PVPArenaState& data) {
    players.clear();
    if (data.Top)
        for (const remote::PVPArenaTopLeague& top : *data.Top)
            if (top.League == league)
                players = top.Players;
    rows->Show<PVPArenaUserItemView>(players);
    const auto own = std::ranges::find_if(players, [](const remote::PVPArenaTopPlayer& player) {
        return PlayerProfileCache::Get().IsLocalPlayer(player.PlayerId);
    });
    const int row = own == players.end() ? -1 : static_cast<int>(own - players.begin());
    const bool isOther = std::exchange(shownLeague, league) != league;
    const bool hasMoved = std::exchange(ownRow, row) != row && row >= 0;
    if (!players.empty() && (isOther || hasMoved))
        Start(ScrollTo(std::max(row, 0)));
}

engine::Task<> PVPArenaMenuView::ScrollTo(int row) {
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    auto* view = &engine::Above<engine::ScrollView>(*rows);
    auto* list = view->Owner()->Get<BaseInfiniteController>();
    if (!list || !list->Initiated())
        co_return;
    list->ToIndex(row, false);
    view->Settle();
    list->Invalidate();
}

void PVPArenaMenuView::UpdateTime(std::int64_t timeLeft) {
    if (timeLeft < 0 || std::exchange(lastTime, timeLeft) == timeLeft)
        return;
    const int days = foundation::DateUtils::SecondsToFullDays(static_cast<double>(timeLeft));
    timerText->color = days > 0 ? withDaysColor : withoutDaysColor;
    timerText->text = days > 0 ? engine::TextTable::Get().Find("PLURAL_DAYS", {days})
                               : foundation::DateUtils::SecondsToHHMMSS(static_cast<double>(timeLeft));
}

}  // namespace framework
