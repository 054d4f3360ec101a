/*
 * Answers lookups of profiles from memory and renews stale ones from the server. GetPlayer reports
 * what is known at once and gathers stale ids in `wanted`; AskForWanted takes them a frame later
 * and passes them to LoadPlayersAsync together. The local player is kept apart from the map and is
 * never loaded into it.
 */
#include "framework/arena/gameserver/PlayerProfileCache.h"

#include <set>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/core/Waits.h"
#include "framework/arena/gameserver/PlayerValidationHelper.h"
#include "framework/arena/gameserver/ServerConnection.h"
#include "framework/core/TimeModule.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

PlayerProfileCache& PlayerProfileCache::Get() { return engine::Singles::Now().Of<PlayerProfileCache>(); }

const IPlayerProfile& PlayerProfileCache::GetCachedPlayer(const std::string& id) {
    if (IsLocalPlayer(id))
        return localPlayer;
    return GetPlayerProfile(id);
}

std::string PlayerProfileCache::NickOf(const std::string& id) {
    const std::string nick = GetCachedPlayer(id).Nickname();
    return nick.empty() ? PlayerValidationHelper::PlayerIdToTempNick(id) : nick;
}

Operation<> PlayerProfileCache::LoadPlayersAsync(std::vector<std::string> ids) {
    const std::int64_t now = TimeModule::ActualTime();
    std::set<std::string> missing;
    // The set also merges duplicates. If nothing is missing, GetPlayersByIds sends no request and
    // returns an empty list.
    for (std::string& id : ids)
        if (!id.empty() && !IsLocalPlayer(id) && !GetPlayerProfile(id).IsValid(now))
            missing.insert(std::move(id));
    const auto answer = co_await ServerConnection::Get().GetPlayersByIds({missing.begin(), missing.end()});
    if (answer.Success()) {
        // Read again after the wait, so that freshness counts from the answer and not from the
        // request.
        const std::int64_t heard = TimeModule::ActualTime();
        // Marks each requested id, even one the server returned no record for, or such a player
        // would be requested again on every call.
        for (const std::string& id : missing)
            GetPlayerProfile(id).NoteAnswer(heard);
        for (const remote::ServerPlayer& player : answer.Result())
            GetPlayerProfile(player.Id).Apply(player, heard);
    }
    co_return answer;
}

Operation<const IPlayerProfile*> PlayerProfileCache::GetPlayerAsync(std::string id) {
    if (id.empty())
        co_return {-1, "Incorrect PlayerId"};
    const auto loaded = co_await LoadPlayersAsync({id});
    if (!loaded.Success())
        co_return {loaded.ErrorCodeOrDefault(), loaded.ErrorMessage()};
    // Success doesn't mean that the server knows the player; the profile may still be empty.
    co_return &GetCachedPlayer(id);
}

Operation<PlayerProfile> PlayerProfileCache::GetCurrentServerPlayerAsync() {
    // A separate object, so the server's copy never mixes with localPlayer or the cached profiles.
    PlayerProfile player(localPlayer.Id());
    const auto answer = co_await ServerConnection::Get().GetPlayerById(player.Id());
    if (!answer.Success())
        co_return {answer.ErrorCodeOrDefault(), answer.ErrorMessage()};
    if (answer.Result())
        player.Apply(*answer.Result(), TimeModule::ActualTime());
    co_return player;
}

void PlayerProfileCache::GetPlayer(const std::string& id, foundation::Block<const IPlayerProfile&> onKnown) {
    if (IsLocalPlayer(id) || GetPlayerProfile(id).IsKnown())
        onKnown(GetCachedPlayer(id));
    if (IsLocalPlayer(id) || GetPlayerProfile(id).IsValid(TimeModule::ActualTime()))
        return;
    // Must be read before the insertion below. Later calls in the same frame find an entry and
    // join the request that is already scheduled.
    const bool isFirst = wanted.empty();
    wanted[id] += std::move(onKnown);
    if (isFirst)
        AskForWanted();
}

Operation<> PlayerProfileCache::AskForWanted() {
    co_await engine::NextFrame();
    // Emptied before the request, so that calls made while it runs start a new batch.
    const auto asked = std::exchange(wanted, {});
    std::vector<std::string> ids;
    for (const auto& [id, onKnown] : asked)
        ids.push_back(id);
    const auto loaded = co_await LoadPlayersAsync(std::move(ids));
    // This runs after a failed load too, and then known players are reported with their old data.
    for (const auto& [id, onKnown] : asked)
        if (GetPlayerProfile(id).IsKnown())
            onKnown(GetPlayerProfile(id));
    co_return loaded;
}

}  // namespace framework
