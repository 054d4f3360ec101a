#include "game/common/Classes.h"

#include "engine/base/Classes.h"
#include "game/common/FpsCounter.h"
#include "game/common/IconLoader.h"
#include "game/common/RemoveComponentWhenAwake.h"
#include "game/common/SyncScroll.h"
#include "game/common/UIElementScaler.h"
#include "game/common/UILayerContainer.h"

namespace game {

void AddCommonClasses() {
    engine::Classes::Get()
        .Add<FpsCounter>("FpsCounter")
        .Add<IconLoader>("IconLoader")
        .Add<RemoveComponentWhenAwake>("RemoveComponentWhenAwake")
        .Add<SyncScroll>("SyncScroll")
        .Add<UIElementScaler>("UIElementScaler")
        .Add<UILayerContainer>("UILayerContainer");
}

}  // namespace game
