#include "services/clans/ClanPerks.h"

#include <algorithm>

#include "engine/data/Records.h"
#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

using remote::ClanRole;
using FeedType = remote::ClanChatFeedItemType;

void ClanPerks::Describe(engine::Archive& archive) {
    constexpr std::int64_t most = 1'000'000;
    Setting(archive, "score_for_sphere", scoreForSphere, {1, most});
    Setting(archive, "spheres_for_member", spheresForMember, {0, most});
    Setting(archive, "least_spheres", leastSpheres, {1, most});
    Setting(archive, "max_level", maxLevel, {1, 100});
}

int ClanPerks::VictoriesForPoint(const KeptClan& clan) const {
    return scoreForSphere * std::max(leastSpheres, spheresForMember * clan.members);
}

void ClanPerks::Count(KeptClan& clan, int won, const Player& by) {
    clan.victories += won;
    for (; clan.victories >= VictoriesForPoint(clan); ++clan.points) {
        clan.victories -= VictoriesForPoint(clan);
        clans.chat.Write(by, FeedType::SpendPerk, {.availablePoints = clan.points + 1});
        ++clans.ChangesOf(clan.id).clan;
    }
}

remote::GetPerksAndSpheresAnswer ClanPerks::Tell(const remote::GetPerksAndSpheres& ask) {
    const KeptClan clan = clans.Existing(clans.Member(ask.playerId).clanId);
    return {.availablePerksCount = clan.points,
            .spheresCount = clan.victories / scoreForSphere,
            .maxSpheresCount = VictoriesForPoint(clan) / scoreForSphere,
            .maxPerkLevel = maxLevel};
}

// Level n of a perk costs n points.
remote::LevelUpPerkAnswer ClanPerks::Learn(const remote::LevelUpPerk& ask) {
    const Player player = clans.Member(ask.playerId, {}, ClanRole::Moderator);
    KeptClan clan = clans.Existing(player.clanId);
    std::vector<remote::GamePerk> learned = clan.Learned();
    auto perk = std::ranges::find(learned, ask.perkId, &remote::GamePerk::id);
    if (ask.perkId >= kinds)
        throw Refusal{404, "There is no such perk."};
    if (perk == learned.end())
        perk = learned.insert(learned.end(), {.id = ask.perkId});
    if (ask.seenLevel && *ask.seenLevel != perk->level)
        throw Refusal{409, "Another moderator has just changed this perk."};
    if (perk->level >= maxLevel || clan.points <= perk->level)
        throw Refusal{403, "The clan has too few points, or the perk has its highest level."};
    clan.points -= ++perk->level;
    clan.learned = engine::WriteRecord(learned);
    clans.clans.Put(clan);
    ++clans.ChangesOf(clan.id).clan;
    clans.chat.Write(player, FeedType::SpentPerk,
                     {.moderatorId = player.id, .perkId = ask.perkId, .level = perk->level});
    return {learned};
}

remote::Flag<"successful"> ClanPerks::Forget(const remote::ResetPerks& ask) {
    const Player player = clans.Member(ask.playerId, {}, ClanRole::Moderator);
    KeptClan clan = clans.Existing(player.clanId);
    if (clan.learned.is_null())
        return {false};  // nothing to reset, so the player needn't pay
    if (!ask.seen.empty() && !std::ranges::is_permutation(ask.seen, clan.Learned()))
        throw Refusal{409, "Another moderator has changed the perks in the meantime."};
    for (const remote::GamePerk& perk : clan.Learned())
        clan.points += perk.level * (perk.level + 1) / 2;
    clan.learned = nullptr;
    clans.clans.Put(clan);
    ++clans.ChangesOf(clan.id).clan;
    clans.chat.Write(player, FeedType::SpendPerk, {.availablePoints = clan.points});
    return {true};
}

remote::PlayersPerks ClanPerks::Of(const remote::GetUserPerksInfo& ask) {
    constexpr std::size_t most = 100;
    remote::PlayersPerks found;
    for (std::size_t i = 0; i < std::min(most, ask.playerIds.size()); ++i)
        if (const std::optional<Player> player = clans.players.Find(ask.playerIds[i])) {
            const bool isMember = player->role > static_cast<int>(ClanRole::None);
            found.players.push_back(
                {player->id, isMember ? clans.Existing(player->clanId).Learned() : std::vector<remote::GamePerk>()});
        }
    return found;
}

}  // namespace services
