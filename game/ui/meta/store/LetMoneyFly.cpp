#include "game/ui/meta/store/LetMoneyFly.h"

#include "framework/store/drops/DropItemData.h"
#include "framework/store/drops/DropItemSystem.h"
#include "game/common/SoundManager.h"

namespace game {

void LetMoneyFly(const std::string& kind, engine::Vec3 from) {
    framework::DropItemSystem* system = framework::DropItemSystem::Active();
    if (!system)
        return;
    framework::DropItemData drop;
    drop.DropTag = kind;
    drop.GlobalPos = from;
    system->DropItem(drop);
    SoundManager::Play("coins");
}

}  // namespace game
