#include "game/ui/meta/houses/Rarity.h"

#include "engine/base/Enums.h"
#include "engine/language/LetterCase.h"
#include "game/data/InfoUnit.h"
#include "game/data/PoolCardData.h"

namespace game {

std::string RarityOf(const InfoUnit& unit) {
    RareTypeUnits rare;
    PoolCardData(false, true).GetRareUnit(unit.idObject, rare);
    return engine::ChangeCase(std::string(engine::NameOf(rare)), engine::LetterCase::Lower);
}

}  // namespace game
