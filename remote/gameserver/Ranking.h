#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "remote/gameserver/Player.h"

namespace engine {
class Archive;
}

namespace remote {

struct LeagueBoundaries {
    void Describe(engine::Archive& archive);

    int LeagueType = 0, StartBound = 0, EndBound = 0;
};

struct LeagueResponse {
    void Describe(engine::Archive& archive);

    std::vector<ServerPlayer> PlayersList;
    std::int64_t LeagueNum = 0;
    int LeagueType = 0;
    std::int64_t NextRecalcTime = 0;
    std::vector<int> FlagsDelta;
    std::vector<LeagueBoundaries> Boundaries;
};

struct UserTopInfo {
    void Describe(engine::Archive& archive);

    std::string PlayerId;
    std::int64_t Place = 0;
    double Score = 0;
};

struct UserTopResponse {
    void Describe(engine::Archive& archive);

    UserTopInfo LocalUserInfo;
    std::vector<UserTopInfo> PlayersList;
};

}  // namespace remote
