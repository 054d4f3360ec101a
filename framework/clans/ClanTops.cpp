#include "framework/clans/ClanTops.h"

#include <algorithm>
#include <utility>

#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/ServerConnection.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/core/IGameAdapter.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

Operation<std::vector<ClanPtr>> ClanTops::SearchClan(ClanSearch search, int page) {
    remote::SearchClan ask{.search = search.search, .country = search.country, .publicOnly = search.publicOnly};
    if (search.canJoin)
        ask.score = static_cast<double>(core.Game().Score());
    ask.page = page;
    const auto answer = co_await Servers::Get().Ask(std::move(ask));
    std::vector<ClanPtr> found;
    for (const remote::Clan& clan : answer.Result().clans)
        found.push_back(std::make_shared<Clan>(clan));
    co_return answer.Success() ? AsyncResult(found) : FailureOf<std::vector<ClanPtr>>(answer);
}

Operation<TopResponse> ClanTops::GetRecommendedClans() {
    const auto answer = co_await Servers::Get().Ask(
        remote::GetRecommendedClans{.country = ValidateHelper::ValidateCountry(core.Game().Country()),
                                    .playerId = core.PlayerId(),
                                    .score = static_cast<double>(core.Game().Score()),
                                    .playerClanId = IfAny(core.State.OwnClanId())});
    if (!answer.Success())
        co_return FailureOf<TopResponse>(answer);
    TopResponse top{.countries = answer.Result().countries};
    for (const remote::Clan& clan : answer.Result().Clans)
        top.Clans.push_back(std::make_shared<Clan>(clan));
    if (answer.Result().UserClan)
        top.UserClan = std::make_shared<Clan>(*answer.Result().UserClan);
    co_return top;
}

Operation<TopResponse> ClanTops::GetTimeTop(int page, std::string timeType, std::string country) {
    const std::string ownId = core.State.OwnClanId();
    const auto answer = co_await Servers::Get().Ask(remote::GetTimeTop{
        .timeType = std::move(timeType), .page = page, .playerClanId = ownId, .country = IfAny(std::move(country))});
    if (!answer.Success())
        co_return FailureOf<TopResponse>(answer);
    TopResponse top;
    if (!ownId.empty()) {
        const std::shared_ptr<Clan> user = core.ClanCache.FindOrAdd(ownId);
        user->TimeTopPlace = answer.Result().place;
        top.UserClan = user;
    }
    remote::GetClans named;
    for (const remote::TimeTopEntry& entry : answer.Result().top)
        named.ids.push_back(entry.clanId);
    if (named.ids.empty())
        co_return top;
    const auto clans = co_await Servers::Get().Ask(std::move(named));
    if (!clans.Success())
        co_return FailureOf<TopResponse>(clans);
    for (const remote::TimeTopEntry& entry : answer.Result().top) {
        const auto told = std::ranges::find(clans.Result().clans, entry.clanId, &remote::Clan::Id);
        if (told == clans.Result().clans.end())
            continue;
        const auto clan = std::make_shared<Clan>(*told);
        clan->TimeTopScore = entry.score;
        clan->TimeTopPlace = entry.place;
        top.Clans.push_back(clan);
    }
    co_return top;
}

Operation<UserTopResponse> ClanTops::GetUsersTop(int page, std::string timeType, std::string country) {
    const auto answer = co_await ServerConnection::Get().GetUsersTop(page, std::move(timeType), std::move(country));
    if (!answer.Success())
        co_return answer;
    UserTopResponse top = answer.Result();
    std::vector<std::string> ids;
    for (const remote::UserTopInfo& player : top.PlayersList)
        ids.push_back(player.PlayerId);
    const auto profiles = co_await PlayerProfileCache::Get().LoadPlayersAsync(std::move(ids));
    if (!profiles.Success())
        co_return FailureOf<UserTopResponse>(profiles);
    std::erase_if(top.PlayersList, [](const remote::UserTopInfo& player) {
        return !PlayerProfileCache::Get().IsKnown(player.PlayerId);
    });
    co_return top;
}

}  // namespace framework
