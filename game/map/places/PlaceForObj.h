#pragma once

#include "game/units/MapObject.h"

namespace game {

// A place where something can be put. It is free again when that ends.
class PlaceForObj : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    // Somebody wants it built here. Nothing happens where something stands.
    virtual void BuildObjectOnPlace(PlayerController& playerControllerBuild, int isForceSelectId = -1);
    virtual bool IsBuildAllowed() const { return true; }
    bool BelongsTo(const PlayerController& player) const;

    void MouseDown() override;

    void BindObject(MapObject& object);  // stands here until it ends
    bool IsBuildOnPlace() const { return isBuildOnPlace; }
    MapObject* Standing() const { return standing.Get(); }  // none
    double StandsSince() const { return standsSince; }      // game time
    int SpawnPlayerId = 0;                                  // for whom something is built here
    bool IsDestroyAfterBuildDestroyed = false;              // the place goes with what stood on it

protected:
    void BeginBuild(PlayerController& playerController, int id);  // whoever has ordered it hears SpawnOnPlaceMsg
    virtual void OnStartBuild(PlayerController& playerController) {}
    virtual void OnBuild(MapObject& bindObject) {}
    virtual void OnBuildDestroy() {}

private:
    engine::Task<> Watch(engine::Ref<MapObject> object);

    bool isBuildOnPlace = false;
    engine::Ref<MapObject> standing;
    double standsSince = 0;
};

}  // namespace game
