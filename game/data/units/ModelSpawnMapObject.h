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

// Something that can be put on the map of a battle.
class ModelSpawnMapObject : public ModelMapObject {
public:
    void Describe(engine::Archive& archive) override;

    const InfoUpgrade* GetUpgrade() const;  // none when it names none that was loaded

    // How far the player has come with it.
    bool IsOpenUnit() const;           // he has had a card of it
    bool IsFirstLevelUpgrade() const;  // he has opened it
    void SetFirstOpen() const;
    void UpgradeToStartLevel() const;                    // once: some begin above the first level
    bool IsAvailableToShowInfo(int& countShards) const;  // he holds enough cards to open it: so many

    // The object to copy, which carries a MapObject. Its template must be loaded, and be held by who loaded it.
    engine::Object& GetPrefab() const;

    std::string spawnObjectRef;                          // the address of the template
    std::vector<ObjectNameSerialize> additionalObjects;  // loaded with it: what it throws, leaves behind, or calls
    std::string spineForMenu;                            // the address of the skeleton that menus show
    std::string cardIcon;                                // the address of a sprite
    CategorySpawnObject categorySpawnObject = CategorySpawnObject::None;
    bool isOpenByDefault = false;  // for every player, from the start
    bool isShowInCaserne = true;   // listed in the barracks
    ObjectNameSerialize upgradeRef;
    std::vector<EffectModel> unitEffects;
};

}  // namespace game
