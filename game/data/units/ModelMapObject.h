#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Error.h"
#include "engine/base/Numbers.h"
#include "game/data/units/PropertyData.h"

namespace game {

enum class TypeMapObject { Building, Unit, Upgrade };
enum class SlotCategory { Castle, Buildings, Units };

// The data of a unit, a building or an upgrade, from content/records/units/. MainGameData loads the records. They are
// shared and never change.
class ModelMapObject : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    virtual TypeMapObject GetType() const = 0;

    // Texts in the player's language, or "no name" and "no description".
    std::string GetNameFromLocale() const;
    std::string GetGenitiveNameFromLocale() const;
    std::string GetDescFromLocale() const;

    int idObject = 0;  // unique among units and buildings; upgrades have ids of their own
    std::string icon;
    bool isToNativeSizeIcon = false;
    engine::Vec2 offsetIcon;
    int weightInSpawnMenu = 0;  // cards with a higher weight come first in battles
    bool isShowInLeftPanel = false;
    SlotCategory slotCategory = SlotCategory::Castle;
    // keyForDesc is keyForName with "_DESC" unless the file sets it.
    std::string keyForName = "none", keyForDesc = "none";
    std::string anotherData;
    std::vector<PropertyData> upgradableParam;  // the values at level 0
};

// Throws if the record has another class. Null remains null.
template <class T>
const T* CastToType(const ModelMapObject* model) {
    const T* cast = dynamic_cast<const T*>(model);
    if (model && !cast)
        throw engine::Error("the record " + model->name + " is of another kind than is needed here");
    return cast;
}

}  // namespace game
