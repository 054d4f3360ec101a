/*
 * Merges the JSON game data of a player's record into the values known so far.
 */
#include "framework/arena/gameserver/PlayersManager.h"

namespace framework::PlayersManager {

void UpdateGameDataInServerPlayer(PlayerGameData& known, engine::JsonView data) {
    constexpr std::size_t mostBadges = 200;
    // The old value is passed as the default, which is what keeps it when the key is absent.
    known.WeeklyScore = data["core_weekly_score"].Double(known.WeeklyScore);
    known.WeeklySpheres = data["core_weekly_spheres"].Long(known.WeeklySpheres);
    known.SubscriptionId = data["subscription_id"].Text(known.SubscriptionId);
    known.ClanJoinToken = data["clan_join_token"].Text(known.ClanJoinToken);
    const engine::JsonView active = data["active_badge"];
    known.ActiveBadge.reset();
    // A badge without an id counts as no active badge.
    if (const std::string id = active["id"].Text(); !id.empty())
        known.ActiveBadge = {id, active["level"].Int()};
    known.UnlockedBadges.clear();
    if (data["badge_list"].IsObject())
        for (const auto& [id, badge] : data["badge_list"].Items())
            if (known.UnlockedBadges.size() < mostBadges)
                known.UnlockedBadges[std::string(id)] = {badge["tp"].Int(), badge["lvl"].Int(),
                                                         badge["crrntprgrss"].Double()};
}

}  // namespace framework::PlayersManager
