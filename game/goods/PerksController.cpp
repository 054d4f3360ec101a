/*
 * Words the message for missing points: the formatted amount goes into the text of
 * NO_POINTS_TITLE.
 */
#include "game/goods/PerksController.h"

#include "engine/translations/TextTable.h"
#include "game/common/FormatDigits.h"

namespace game {

std::string PerksController::Shortage(const foundation::BigInteger& missing) const {
    return engine::TextTable::Get().Find("NO_POINTS_TITLE", {FormatDigits::Format(missing)});
}

}  // namespace game
