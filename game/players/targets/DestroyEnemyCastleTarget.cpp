#include "game/players/targets/DestroyEnemyCastleTarget.h"

#include "engine/translations/TextTable.h"

namespace game {

std::string DestroyEnemyCastleTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_DESTROY_CASTLE");
}

}  // namespace game
