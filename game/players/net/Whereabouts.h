#pragma once

#include <array>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/common/Singleton.h"

namespace game {
class MapObject;

// An object that is played on another device, and where it can be by now.
struct Presence {
    engine::Vec2 at;                // its last known position
    float strays = 0;               // how far it can have moved since then
    float reach = 0, strength = 0;  // the range of its attack, and its damage per second
    bool lives = false;             // false for fires and puddles
    int device = 0;
    double since = 0;  // game time when these values were noted
};

// Tells which objects of another device may have been near a place. Objects that died a moment ago count, too.
class Whereabouts : public Singleton<Whereabouts> {
public:
    void Begin() { fallen.clear(); }
    void Remember(const MapObject& object);

    static Presence Of(const MapObject& object);
    std::vector<Presence> Near(int device, engine::Vec2 place, float radius) const;
    // Where the other device may aim: at the object's position now, or at the one when that device fell silent.
    static std::array<engine::Vec2, 2> PlacesOf(const MapObject& object);

private:
    std::vector<Presence> fallen;
};

}  // namespace game
