#include "game/common/UIElementScaler.h"

#include <algorithm>

#include "engine/canvas/UiRect.h"

namespace game {

void UIElementScaler::OnStart() {
    engine::UiRect* rect = engine::UiRect::Of(*Owner());
    const engine::UiRect* parent = rect ? rect->Parent() : nullptr;
    if (!parent)
        return;
    const engine::Vec2 own = rect->Size(), around = parent->Size();
    if (own.x > 0 && own.y > 0)
        rect->sizeDelta *= std::max(around.x / own.x, around.y / own.y);
}

}  // namespace game
