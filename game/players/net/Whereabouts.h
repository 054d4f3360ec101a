#pragma once

#include <array>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/common/Singleton.h"

namespace game {
class MapObject;

// One who is played at another device, and where he can be by now.
struct Presence {
    engine::Vec2 at;                // as was told of him last
    float strays = 0;               // so far he can have come since
    float reach = 0, strength = 0;  // of his blows; hit points that they take in a second
    bool lives = false;             // fires and puddles don't
    int device = 0;
    double since = 0;  // game time
};

// Who may have been near, by what the other device has told and how far one walks while nothing is heard of it. Who
// fell a moment ago counts as having been there.
class Whereabouts : public Singleton<Whereabouts> {
public:
    void Begin() { fallen.clear(); }  // a new battle
    void Remember(const MapObject& object);

    static Presence Of(const MapObject& object);
    std::vector<Presence> Near(int device, engine::Vec2 place, float radius) const;
    // Now, and when another device heard of it last.
    static std::array<engine::Vec2, 2> PlacesOf(const MapObject& object);

private:
    std::vector<Presence> fallen;
};

}  // namespace game
