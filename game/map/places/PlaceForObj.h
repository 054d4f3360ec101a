#pragma once

#include "game/units/MapObject.h"

namespace game {

// A place on which one object can stand. When that object is destroyed, the place is free again.
class PlaceForObj : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    // Orders an object to be built here. Does nothing if one already stands here.
    virtual void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1);
    virtual bool IsBuildAllowed() const { return true; }
    bool BelongsTo(const PlayerController& player) const;

    void MouseDown() override;

    void BindObject(MapObject& object);  // the object takes the place until it is destroyed
    bool IsBuildOnPlace() const { return isBuildOnPlace; }
    MapObject* Occupant() const { return occupant.Get(); }  // null if the place is free
    double OccupiedSince() const { return occupiedSince; }  // the game time at which the object was built
    int SpawnPlayerId = 0;                                  // the player who gets what is built here
    bool IsDestroyAfterBuildDestroyed = false;              // true: the place is destroyed together with its object

protected:
    void BeginBuild(PlayerController& playerController, int id);  // announces the work with SpawnOnPlaceMsg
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
