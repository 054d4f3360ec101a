/*
 * Maps lists of clans and rankings to their keys. The lists go through Entries, while single
 * values and the optional UserClan go straight to the archive.
 */
#include "remote/clans/ClanTops.h"

#include "remote/Entries.h"

namespace remote {

void ClansFound::Describe(engine::Archive& archive) { Entries(archive, "clans", clans); }

void CountryTopEntry::Describe(engine::Archive& archive) { archive("country", name)("total", total); }

void TopResponse::Describe(engine::Archive& archive) {
    archive("user_clan", UserClan);
    Entries(archive, "clans", Clans);
    Entries(archive, "country_top", countries);
}

void TimeTopEntry::Describe(engine::Archive& archive) { archive("clan_id", clanId)("score", score)("place", place); }

void TimeTopResponse::Describe(engine::Archive& archive) {
    Entries(archive, "top", top);
    archive("place", place);
}

}  // namespace remote
