#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "framework/clans/Clan.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/data/ClanParams.h"

namespace framework {

struct PingAvailability {
    bool Available = false;
    // seconds until the member may be called again; empty if he can be called now, or not at all
    std::optional<std::int64_t> TimeLeft;
};

// Lets the player call members of his clan back to the game, but none of them too often.
class PingManager : public ClanModule {
public:
    PingManager(ClanCore& core, const PingParams& params) : ClanModule(core), params(params) {}

    std::string SaveKey() const override { return "pngs"; }
    void DescribeState(engine::Archive& state) override;

    PingAvailability CanPingPlayer(const std::string& playerId, const Clan& clan) const;
    foundation::Operation<> PingPlayer(std::string playerId, ClanPtr clan);

private:
    struct PlayerPing {
        void Describe(engine::Archive& archive) { archive("player_id", PlayerId)("ping_time", PingTime); }

        std::string PlayerId;
        std::int64_t PingTime = 0;  // in seconds since the first launch
    };
    void ClearObsoletePings();

    const PingParams params;
    std::vector<PlayerPing> playerPings;
};

}  // namespace framework
