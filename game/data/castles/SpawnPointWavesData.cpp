/*
 * Tells an archive the field names of unit waves: a record lists waves, and a wave lists groups of
 * units with their level and count.
 */
#include "game/data/castles/SpawnPointWavesData.h"

#include "engine/base/Archive.h"

namespace game {

void UnitWaveDesc::Describe(engine::Archive& archive) {
    archive("unitModel", unitModel)("level", level)("count", count);
}

void Wave::Describe(engine::Archive& archive) { archive("exitTime", exitTime)("units", units); }

void SpawnPointWavesData::Describe(engine::Archive& archive) {
    archive("awaitedBuilding", awaitedBuilding)("waves", waves);
}

}  // namespace game
