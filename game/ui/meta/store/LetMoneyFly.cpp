/*
 * Hands a drop to the active DropItemSystem and plays the coin sound; without an active system it
 * does neither.
 */
#include "game/ui/meta/store/LetMoneyFly.h"

#include "engine/base/Enums.h"
#include "framework/store/drops/DropItemData.h"
#include "framework/store/drops/DropItemSystem.h"
#include "game/common/SoundManager.h"
#include "game/data/StoreRecords.h"

namespace game {

void LetMoneyFly(CurrencyType kind, engine::Vec3 from) {
    framework::DropItemSystem* system = framework::DropItemSystem::Active();
    if (!system)
        return;
    framework::DropItemData drop;
    // The tag is the enum value's name, so renaming a CurrencyType value changes it.
    drop.DropTag = engine::NameOf(kind);
    drop.GlobalPos = from;
    system->DropItem(drop);
    SoundManager::Play("coins");
}

}  // namespace game
