/*
 * Moves resources between members of a clan. A player asks with RequestResource, another gives
 * with SendResource, and CheckResources shows the gifts that wait, grouped by request.
 * GrabIncomingDonations then collects them by the ids found in IncomingDonation, so it needs the
 * answer of CheckResources first.
 */
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

struct RequestResource : Command<clans, "clan-user/request-resource", Flag<"requested">> {
    void Describe(Form& form) {
        form("player_id", playerId)("resource_id", resourceId)("value", value);
        form.Sign(Player(playerId));
    }

    std::string playerId;
    std::int64_t resourceId = 0;
    double value = 0;
};

struct IncomingDonation {
    void Describe(engine::Archive& archive);

    std::string id, playerId;
    double value = 0;
    std::int64_t resourceId = 0;
    std::int64_t grabTime = 0;  // when this device received it, in Unix seconds; the service doesn't send it
};

struct ClanResourceRequest {
    void Describe(engine::Archive& archive);

    std::string requestId, requesterId, clanId;
    std::int64_t resourceId = 0, expireDate = 0;
    // currentValue counts what has been given towards value: with 30 of 100, 70 are still open.
    double currentValue = 0, value = 0;
    std::vector<IncomingDonation> donations;
};

struct ResourceRequests {
    void Describe(engine::Archive& archive);

    // Only requests with gifts that the player hasn't collected.
    std::map<std::string, ClanResourceRequest> requests;
};

struct CheckResources : Command<clans, "clan-user/check-resource", ResourceRequests> {
    void Describe(Form& form) {
        form("player_id", playerId);
        form.Sign(Player(playerId));
    }

    std::string playerId;
};

struct GrabIncomingDonations : Command<clans, "clan-user/grab-resources", Flag<"grabbed">> {
    void Describe(Form& form) {
        form("player_id", playerId)("donations", donationIds);
        form.Sign(Player(playerId));
    }

    std::string playerId;
    // The form names no request, so one list can mix gifts for several of them.
    std::vector<std::string> donationIds;
};

struct ResourceTransition {
    void Describe(engine::Archive& archive);

    double resourceCollected = 0;
    int part = 0;
};

struct SendResource : Command<clans, "clan-user/give-resource", ResourceTransition> {
    void Describe(Form& form) {
        form("player_id", playerId)("resource_id", resourceId)("request_id", requestId)("value", value);
        // Signs the request as well as the player, which binds the signature to this request; the
        // other commands here sign the player alone.
        form.Sign(Player(playerId), requestId);
    }

    std::string playerId, requestId;
    std::int64_t resourceId = 0;
    double value = 0;
};

}  // namespace remote
