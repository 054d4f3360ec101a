#include "remote/gameserver/PlayerCommands.h"

#include "engine/base/Archive.h"

namespace remote {

void NewPlayer::Describe(engine::Archive& archive) { archive("player_id", id)("privk", privateKey); }

void UpdatePlayerData::Describe(engine::Archive& archive) { archive("recalc_id", RecalcId)("score", Score); }

void PlayersFound::Describe(engine::Archive& archive) { archive("players", players); }

}  // namespace remote
