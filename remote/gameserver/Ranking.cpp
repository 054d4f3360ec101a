#include "remote/gameserver/Ranking.h"

#include "engine/base/Archive.h"

namespace remote {

void LeagueBoundaries::Describe(engine::Archive& archive) {
    archive("type", LeagueType)("start_bound", StartBound)("end_bound", EndBound);
}

void LeagueResponse::Describe(engine::Archive& archive) {
    archive("players", PlayersList)("league_num", LeagueNum)("league_type", LeagueType)("flags_delta", FlagsDelta);
    archive("leagues_boundaries", Boundaries)("next_recalc_time", NextRecalcTime);
}

void UserTopInfo::Describe(engine::Archive& archive) { archive("player_id", PlayerId)("place", Place)("score", Score); }

void UserTopResponse::Describe(engine::Archive& archive) { archive("player_stat", LocalUserInfo)("top", PlayersList); }

}  // namespace remote
