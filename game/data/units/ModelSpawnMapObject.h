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

class ModelSpawnMapObject : public ModelMapObject {
public:
    void Describe(engine::Archive& archive) override;

    const InfoUpgrade* GetUpgrade() const;

    bool IsOpenUnit() const;           // true if the player has it from the start or has ever had a card of it
    bool IsFirstLevelUpgrade() const;  // true if the player has unlocked it
    void SetFirstOpen() const;
    void UpgradeToStartLevel() const;  // has an effect only once; some units begin above level 1
    // Returns true if the player has enough cards to unlock this unit. Sets countShards to the number that is needed.
    bool IsAvailableToShowInfo(int& countShards) const;

    // The template's object, which has a MapObject component. The template must already be loaded, and the caller must
    // keep it loaded.
    engine::Object& GetPrefab() const;

    std::string spawnObjectRef;
    // Objects that this unit throws, leaves behind or summons; they are loaded together with the unit.
    std::vector<ObjectNameSerialize> additionalObjects;
    std::string spineForMenu;
    std::string cardIcon;
    CategorySpawnObject categorySpawnObject = CategorySpawnObject::None;
    bool isOpenByDefault = false;
    bool isShowInCaserne = true;
    ObjectNameSerialize upgradeRef;
    std::vector<EffectModel> unitEffects;
};

}  // namespace game
