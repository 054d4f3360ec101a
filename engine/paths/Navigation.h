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

// All surfaces of the run, and the ways over them. Moves the walkers, once a frame.
class Navigation {
public:
    static Navigation& Get();
    Navigation();
    ~Navigation();

    // Complete: reaches `to`, or the surface within 1 of it. Partial: ends at the nearest point that can be reached.
    // None: no surface within 10 of an end.
    Path Find(Vec3 from, Vec3 to, Walker who = {}) const;
    std::optional<Vec3> Nearest(Vec3 point, float within = 1, std::uint32_t areas = ~0u) const;  // by Distance3
    bool IsBusy() const;  // it has searched enough in this frame: who can wait should, as an army sets out at once
    int Kind(std::string_view name) const;  // -1 while no surface had it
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

    Level* LevelUnder(Vec3 place, const Walker& who) const;  // on which it stands
    Level* LevelNear(float depth) const;                     // on which a thing at this depth stands
    void ZonesChanged(const NavZone& zone);
    void Ready(Level& level) const;  // lays its zones as they are now
    void PlanAnew();                 // where the ground has changed
    void Rest();                     // not busy any more
    void MoveWalkers();
    void MakeRoom();

    std::vector<std::string> kinds{"Walker"}, areas{"Ground"};
    std::vector<std::unique_ptr<Level>> levels;
    std::vector<const NavZone*> zones;
    std::vector<NavObstacle*> obstacles;
    std::vector<NavAgent*> agents;
    unsigned levelChanges = 1;  // so that who was never told asks anew
    Crowd crowd;
    float roomLasts = 0;  // seconds until they make room for each other again
    Subscription everyFrame;
};

}  // namespace engine
