#pragma once

#include <string>
#include <vector>

#include "game/data/units/ModelMapObject.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/units/EffectModel.h"

namespace engine {
class Object;
}

namespace game {
class InfoUpgrade;

enum class CategorySpawnObject { None, Towers, Worker, Castle, Cave, Warehouse, Units };

// The data of an object that can be placed on the map of a battle.
class ModelSpawnMapObject : public ModelMapObject {
public:
    void Describe(engine::Archive& archive) override;

    const InfoUpgrade* GetUpgrade() const;  // null if it has no upgrade, or if that wasn't loaded

    // The player's progress with this unit or building.
    bool IsOpenUnit() const;           // true if the player has it from the start or has ever had a card of it
    bool IsFirstLevelUpgrade() const;  // true if the player has unlocked it
    void SetFirstOpen() const;
    void UpgradeToStartLevel() const;  // has an effect only once; some units begin above level 1
    // Returns true if the player has enough cards to unlock this unit. Sets countShards to the number that is needed.
    bool IsAvailableToShowInfo(int& countShards) const;

    // The template's object, which has a MapObject component. The template must already be loaded, and the caller must
    // keep it loaded.
    engine::Object& GetPrefab() const;

    std::string spawnObjectRef;  // the address of the template
    // Objects that this unit throws, leaves behind or summons; they are loaded together with the unit.
    std::vector<ObjectNameSerialize> additionalObjects;
    std::string spineForMenu;  // the address of the skeleton that menus show
    std::string cardIcon;      // the address of a sprite
    CategorySpawnObject categorySpawnObject = CategorySpawnObject::None;
    bool isOpenByDefault = false;  // every player has it from the start
    bool isShowInCaserne = true;   // listed in the barracks
    ObjectNameSerialize upgradeRef;
    std::vector<EffectModel> unitEffects;
};

}  // namespace game
