#pragma once

#include "engine/match/RoomView.h"

namespace game {
class Member;
class PlaceForObj;

// Connects the two copies of a map object. The copy on its player's device behaves as usual. The other one only shows
// what it is told.
class NetMapObject : public engine::Component, public engine::RoomBorn {
public:
    void OnRoomBorn(engine::RoomView& view) override;
    void OnDestroy() override;

private:
    bool Join(const engine::RoomView& view);
    // Returns false if the building that already stands on the place stays.
    static bool GiveWay(const PlaceForObj& place, const Member& next);
    engine::Task<> MoveIn(engine::Ref<PlaceForObj> place);
    engine::Task<> Watch();

    engine::Ref<engine::RoomView> own;  // null on the device that only shows the object
};

}  // namespace game
