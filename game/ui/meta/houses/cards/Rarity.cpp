#include "game/ui/meta/houses/cards/Rarity.h"

#include "engine/base/Enums.h"
#include "engine/language/LetterCase.h"
#include "game/data/chests/PoolCardData.h"
#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

std::string RarityOf(const ModelSpawnMapObject& card) {
    RareTypeUnits rare;
    PoolCardData(false, true).GetRareUnit(card.idObject, rare);
    return engine::ChangeCase(std::string(engine::NameOf(rare)), engine::LetterCase::Lower);
}

}  // namespace game
