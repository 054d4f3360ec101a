#include "remote/clans/Clan.h"

#include "engine/base/Archive.h"
#include "remote/Entries.h"

namespace remote {

void ClanUser::Describe(engine::Archive& archive) {
    archive("player_id", Id)("clan_id", ClanId);
    Number(archive, "role", Role, ClanRole::Administrator);
    archive("last_online_date", OnlineDate)("date_clan_join", JoinDate)("score", Score);
    archive("donation_count", DonationCount)("donations_given", DonationsGiven);
    archive("donations_requested", DonationsRequested);
    Number(archive, "accept_pushes", PushesStatus, PushType::OnlyAnswers);
    archive("battle_id", BattleId)("battle_start_score", BattleStartScore)("battle_score", BattleScore);
}

void GamePerk::Describe(engine::Archive& archive) { archive("perk_id", id)("level", level); }

void ClanBadge::Describe(engine::Archive& archive) { archive("badge_id", Id)("level", Level); }

void ClanProfile::Describe(engine::Archive& archive) {
    archive("title", Title)("description", Description)("is_public", IsPublic)("icon", Icon)("country", Country);
    archive("join_requirement", JoinRequirement);
}

void ClanFacts::Describe(engine::Archive& archive) {
    archive("id", Id);
    ClanProfile::Describe(archive);
    archive("amount_users", Amount)("max_users", Capacity)("score", Score)("place", WorldPlace);
    archive("old_place", OldPlace)("local_place", LocalPlace)("created", CreateUtcDate)("tag", Tag);
    archive("is_deleted", IsDeleted)("owner", Owner);
}

void Clan::Describe(engine::Archive& archive) {
    ClanFacts::Describe(archive);
    archive("clan_members", Users)("perks", Perks);
}

void ClanUserAnswer::Describe(engine::Archive& archive) {
    Number(archive, "state", status, UserStatus::ClanDisbanded);
    archive("clan_user", user)("clan_id", clanId)("clan_title", clanTitle)("kicked_by", kickerId);
    archive("clan_icon", clanIcon);
}

}  // namespace remote
