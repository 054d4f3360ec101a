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

// What there is to know about a unit, a building or an upgrade: content/records/units/.
// Loaded by MainGameData, shared by everyone, never changed.
class ModelMapObject : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    virtual TypeMapObject GetType() const = 0;

    // In the player's language; "no name" and "no description" for those without.
    std::string GetNameFromLocale() const;
    std::string GetGenitiveNameFromLocale() const;
    std::string GetDescFromLocale() const;

    int idObject = 0;  // one for each unit and building; upgrades are numbered on their own
    std::string icon;  // the address of a sprite
    bool isToNativeSizeIcon = false;
    engine::Vec2 offsetIcon;
    int weightInSpawnMenu = 0;       // its place among the cards of a battle
    bool isShowInLeftPanel = false;  // it has such a card
    SlotCategory slotCategory = SlotCategory::Castle;
    std::string keyForName = "none", keyForDesc = "none";  // in files the second is the first and "_DESC"
    std::string anotherData;
    std::vector<PropertyData> upgradableParam;  // at level 0
};

// None stays none; a record of another class is an Error.
template <class T>
const T* CastToType(const ModelMapObject* model) {
    const T* cast = dynamic_cast<const T*>(model);
    if (model && !cast)
        throw engine::Error("the record " + model->name + " is of another kind than is needed here");
    return cast;
}

}  // namespace game
