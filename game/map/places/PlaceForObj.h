#pragma once

#include "game/units/MapObject.h"

namespace game {

class PlaceForObj : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    virtual void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1);
    virtual bool IsBuildAllowed() const { return true; }
    bool BelongsTo(const PlayerController& player) const;

    void MouseDown() override;

    void BindObject(MapObject& object);  // the object takes the place until it is destroyed
    bool IsBuildOnPlace() const { return isBuildOnPlace; }
    MapObject* Occupant() const { return occupant.Get(); }
    double OccupiedSince() const { return occupiedSince; }  // the game time at which the object was built
    int SpawnPlayerId = 0;
    bool IsDestroyAfterBuildDestroyed = false;

protected:
    void BeginBuild(PlayerController& playerController, int id);
    virtual void OnStartBuild(PlayerController& playerController) {}
    virtual void OnBuild(MapObject& bindObject) {}
    virtual void OnBuildDestroy() {}

private:
    engine::Task<> Watch(engine::Ref<MapObject> object);

    bool isBuildOnPlace = false;
    engine::Ref<MapObject> occupant;
    double occupiedSince = 0;
};

}  // namespace game
