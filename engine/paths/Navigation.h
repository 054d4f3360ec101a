#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/paths/Crowd.h"
#include "engine/paths/Path.h"

namespace engine {

class NavAgent;
class NavObstacle;
class NavSurface;
class NavZone;
struct Level;

// Finds paths on all surfaces, and moves all walkers once a frame.
class Navigation {
public:
    static Navigation& Get();
    Navigation();
    ~Navigation();

    // The path is Complete if it reaches `to`, or a point of the surface at most 1 unit away from it. It is Partial if
    // it ends at the nearest point that can be reached, and None if `from` or `to` is more than 10 units away from the
    // nearest surface.
    Path Find(Vec3 from, Vec3 to, Walker who = {}) const;
    // Returns nothing if all surfaces are farther away than `within`. A difference in depth counts, too.
    std::optional<Vec3> Nearest(Vec3 point, float within = 1, std::uint32_t areas = ~0u) const;
    // True: many paths were searched a moment ago, for example because a whole army got an order. Ask this before a
    // search that isn't urgent, and leave it for a later frame.
    bool IsBusy() const;
    int Kind(std::string_view name) const;  // -1 for an unknown kind
    int Area(std::string_view name) const;

private:
    friend class NavAgent;
    friend class NavObstacle;
    friend class NavSurface;
    friend class NavZone;

    void Join(const NavSurface& surface);
    void Leave(const NavSurface& surface);
    void Join(const NavZone& zone);
    void Leave(const NavZone& zone);
    void Join(NavObstacle& obstacle) { obstacles.push_back(&obstacle); }
    void Leave(NavObstacle& obstacle) { std::erase(obstacles, &obstacle); }
    void Join(NavAgent& agent) { agents.push_back(&agent); }
    void Leave(NavAgent& agent) { std::erase(agents, &agent); }

    Level* LevelUnder(Vec3 place, const Walker& who) const;
    Level* LevelNear(float depth) const;
    void ZonesChanged(const NavZone& zone);
    void UpdateZones(Level& level) const;
    void PlanAnew();
    void ForgetEffort();
    void MoveWalkers();
    void MakeRoom();

    std::vector<std::string> kinds{"Walker"}, areas{"Ground"};
    std::vector<std::unique_ptr<Level>> levels;
    std::vector<const NavZone*> zones;
    std::vector<NavObstacle*> obstacles;
    std::vector<NavAgent*> agents;
    // Counts changes of surfaces and zones, so that walkers know when to look for their surface again.
    unsigned levelChanges = 1;
    Crowd crowd;
    float roomLasts = 0;  // seconds until the next MakeRoom
    Subscription everyFrame;
};

}  // namespace engine
