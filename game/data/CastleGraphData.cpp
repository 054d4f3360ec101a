#include "game/data/CastleGraphData.h"

#include "engine/base/Archive.h"

namespace game {

void CastleGraphData::CastleData::Describe(engine::Archive& archive) {
    archive("idCastle", idCastle)("position", position)("openCastlesId", openCastlesId)("isShowing", isShowing);
}

void CastleGraphData::LocationData::Describe(engine::Archive& archive) {
    archive("id", id)("nameKey", nameKey)("asset", asset)("castles", castles);
}

void CastleGraphData::Describe(engine::Archive& archive) { archive("locationDatas", locationDatas); }

}  // namespace game
