#include "game/flow/QuestsManager.h"

#include "engine/base/Singles.h"

namespace game {

QuestsManager& QuestsManager::Get() { return engine::Singles::Now().Of<QuestsManager>(); }

}  // namespace game
