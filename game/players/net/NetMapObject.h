#pragma once

#include "engine/match/RoomView.h"

namespace game {
class Member;
class PlaceForObj;

// Ties the two copies of a map object together. The one at its player's device lives as always. The other one stands in
// its player's lists, is hit and shot at, but neither thinks, walks nor fights: it shows what it is told.
class NetMapObject : public engine::Component, public engine::RoomBorn {
public:
    void OnRoomBorn(engine::RoomView& view) override;
    void OnDestroy() override;

private:
    bool Join(const engine::RoomView& view);                            // false: nobody may make such a thing
    static bool GiveWay(const PlaceForObj& place, const Member& next);  // false: what stands there stays
    engine::Task<> MoveIn(engine::Ref<PlaceForObj> place);              // once it is free
    engine::Task<> Watch();

    engine::Ref<engine::RoomView> own;  // none on the device that only shows it
};

}  // namespace game
