/*
 * Maps requests for resources and the gifts for them to their keys. ResourceRequests holds
 * ClanResourceRequest values, and each of these holds its own donations.
 */
#include "remote/clans/Warehouse.h"

namespace remote {

void IncomingDonation::Describe(engine::Archive& archive) {
    archive("donation_id", id)("player_id", playerId)("value", value)("resource_id", resourceId);
    // Keeps the time of receipt when a gift is written out and read back.
    archive("grab_time", grabTime);
}

void ClanResourceRequest::Describe(engine::Archive& archive) {
    archive("request_id", requestId)("requester_id", requesterId)("clan_id", clanId)("resource_id", resourceId);
    archive("cur_value", currentValue)("value", value)("expires_in", expireDate)("donations", donations);
}

void ResourceRequests::Describe(engine::Archive& archive) { archive("requests", requests); }

void ResourceTransition::Describe(engine::Archive& archive) {
    archive("resource_collected", resourceCollected)("part", part);
}

}  // namespace remote
