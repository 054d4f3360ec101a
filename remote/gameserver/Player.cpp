#include "remote/gameserver/Player.h"

#include "engine/base/Archive.h"

namespace remote {

void SocialNetworkData::Describe(engine::Archive& archive) { archive("network", Network)("soc_id", Id); }

void ServerPlayer::Describe(engine::Archive& archive) {
    archive("player_id", Id)("nick", Nick)("icon", Icon)("country", Country)("league", League)("time", RegisterDate);
    archive("score", Score)("data", Data);
}

}  // namespace remote
