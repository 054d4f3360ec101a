#include "game/data/castles/CastleGraphData.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace game {

void CastleGraphData::CastleData::Describe(engine::Archive& archive) {
    archive("idCastle", idCastle)("position", position)("openCastlesId", openCastlesId)("isShowing", isShowing);
}

void CastleGraphData::LocationData::Describe(engine::Archive& archive) {
    archive("id", id)("nameKey", nameKey)("asset", asset)("castles", castles);
}

void CastleGraphData::Describe(engine::Archive& archive) { archive("locationDatas", LocationDatas); }

std::vector<int> CastleGraphData::IdToAvailable(int idCastle) const {
    std::vector<int> before;
    for (const LocationData& location : LocationDatas)
        for (const CastleData& castle : location.castles)
            if (std::ranges::find(castle.openCastlesId, idCastle) != castle.openCastlesId.end())
                before.push_back(castle.idCastle);
    return before;
}

}  // namespace game
