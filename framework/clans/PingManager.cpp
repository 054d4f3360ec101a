#include "framework/clans/PingManager.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PingToSend.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/TimeModule.h"
#include "remote/clans/ClanMembers.h"

namespace framework {

void PingManager::DescribeState(engine::Archive& state) {
    if (!state.Reading())
        ClearObsoletePings();
    state("player_pings", playerPings);
    if (state.Reading())
        ClearObsoletePings();
}

void PingManager::ClearObsoletePings() {
    const std::int64_t now = TimeModule::TotalTime();
    std::erase_if(playerPings, [&](const PlayerPing& ping) { return ping.PingTime + params.PingCooldown < now; });
}

PingAvailability PingManager::CanPingPlayer(const std::string& playerId, const Clan& clan) const {
    if (!params.Enabled || playerId == Core.PlayerId() || !Core.State.IsUserClan(clan.Id) ||
        !Core.State.Is(ClanRole::Member))
        return {};
    const auto last = std::ranges::find(playerPings, playerId, &PlayerPing::PlayerId);
    const std::int64_t left =
        last == playerPings.end() ? 0 : last->PingTime + params.PingCooldown - TimeModule::TotalTime();
    return left > 0 ? PingAvailability{.TimeLeft = left} : PingAvailability{.Available = true};
}

foundation::Operation<> PingManager::PingPlayer(std::string playerId, ClanPtr clan) {
    if (!clan || !CanPingPlayer(playerId, *clan).Available)
        co_return {-1, "Ping is not available"};
    const PingToSend ping{.PlayerId = playerId,
                          .PlayerNick = PlayerProfileCache::Get().NickOf(playerId),
                          .ClanId = clan->Id,
                          .ClanTitle = clan->Title,
                          .SenderId = Core.PlayerId(),
                          .SenderNick = Core.Game().Nickname()};
    const auto answer = Agreed(co_await Servers::Get().Ask(remote::PingPlayer{.playerId = ping.PlayerId,
                                                                              .senderId = ping.SenderId,
                                                                              .clanId = ping.ClanId,
                                                                              .playerNick = IfAny(ping.PlayerNick),
                                                                              .senderNick = IfAny(ping.SenderNick)}));
    if (!answer.Success())
        co_return answer.ErrorCode() == Refused.ErrorCode() ? foundation::AsyncResult<>(-1, "Ping failed") : answer;
    std::erase_if(playerPings, [&](const PlayerPing& ping) { return ping.PlayerId == playerId; });
    playerPings.push_back({playerId, TimeModule::TotalTime()});
    AnalyticsExtension::ReportPlayerPing(ClanCore::Analytics(), ping);
    co_return answer;
}

}  // namespace framework
