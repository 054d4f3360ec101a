/*
 * Maps the answers about clans, a player's state and the counters to their keys. A Describe can
 * run for reading and for writing, so a step meant for one direction must ask Reading() first, as
 * ClanView does.
 */
#include "remote/clans/Clans.h"

namespace remote {

void ClanView::Describe(engine::Archive& archive) {
    archive("clan", clan)("badges", badges);
    // Reads the same key a second time, now as raw Json: in clan a missing value looks like a
    // default, while told shows what was really sent. When writing, clan alone fills "clan";
    // without the check, told would go out under the same key.
    if (archive.Reading())
        archive("clan", told);
}

void ClanData::Describe(engine::Archive& archive) { archive("clan_id", id)("title", title)("icon", icon); }

void PlayersClanDataUnion::Describe(engine::Archive& archive) {
    // The relations hold positions in "clans", not ids, so sorting or filtering clansData alone
    // would give players the wrong clans.
    archive("clans", clansData)("relations", indexByPlayerId);
}

void ClanUpdated::Describe(engine::Archive& archive) { archive("successful", done)("updated_clan", clan); }

void ClanTop::Describe(engine::Archive& archive) { archive("date_reward", rewardDate)("place_reward", rewardPlace); }

void PlayerMainInfo::Describe(engine::Archive& archive) {
    archive("last_entry", lastEntry)("unread", unread)("amount_donations", donationsAmount);
    archive("next_battle_time", nextBattleTime)("have_battle", haveBattle)("unread_chat_count", globalChatUnread);
    archive("given_resources", givenResources)("perks", activePerks)("top", clanTop)("events", events);
}

void ClanCounters::Describe(engine::Archive& archive) {
    archive("clan_id", clanId)("role", role)("clan", clan)("chat", chat)("donations", donations);
    archive("cups", cups)("battle_id", battle)("battle_points", battlePoints)("world", world);
}

void UpdateScoreAnswer::Describe(engine::Archive& archive) {
    archive("score_updated", scoreUpdated)("clan_score", clanScore);
}

}  // namespace remote
