#include "game/ui/meta/houses/Rarity.h"

#include "engine/base/Enums.h"
#include "engine/language/LetterCase.h"
#include "game/data/ModelSpawnMapObject.h"
#include "game/data/PoolCardData.h"

namespace game {

std::string RarityOf(const ModelSpawnMapObject& card) {
    RareTypeUnits rare;
    PoolCardData(false, true).GetRareUnit(card.idObject, rare);
    return engine::ChangeCase(std::string(engine::NameOf(rare)), engine::LetterCase::Lower);
}

}  // namespace game
