/*
 * Words the message for missing crystals: the formatted amount goes into the text of
 * NO_CRYSTALS_TITLE.
 */
#include "game/goods/CrystalController.h"

#include "engine/translations/TextTable.h"
#include "game/common/FormatDigits.h"

namespace game {

std::string CrystalController::Shortage(const foundation::BigInteger& missing) const {
    return engine::TextTable::Get().Find("NO_CRYSTALS_TITLE", {FormatDigits::Format(missing)});
}

}  // namespace game
