/*
 * Keeps the lists of surfaces, zones, obstacles and walkers, and moves the walkers once per frame.
 * A change of zones only marks the levels, and UpdateZones repaints a level before it is searched.
 * MoveWalkers first updates the holes, then lets PlanAnew mend the paths, then walks, and at last
 * adds the push that MakeRoom has computed. Agents and obstacles hold plain pointers to levels, so
 * Leave must detach them before a level is destroyed.
 */
#include "engine/paths/Navigation.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/Classes.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/paths/Level.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/NavObstacle.h"
#include "engine/paths/NavSurface.h"
#include "engine/paths/NavZone.h"

namespace engine {

namespace {

constexpr std::size_t maxKinds = 16;
constexpr int mostEffort = 300;            // from this PathFinder::effort on, IsBusy() is true
constexpr float betweenRooms = 1.0f / 30;  // the shortest time between two calls of MakeRoom, in seconds

int IndexOf(const std::vector<std::string>& names, std::string_view name) {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

// Names are only added here, at the end, so a number that was given out stays valid. Throws if a
// new name comes when there are already `most` of them.
int NumberFor(std::vector<std::string>& names, const std::string& name, std::size_t most) {
    if (const int known = IndexOf(names, name); known >= 0)
        return known;
    if (names.size() == most)
        throw Error("No room for \"" + name + "\" beside " + Listed({names.begin(), names.end()}) + ".");
    names.push_back(name);
    return static_cast<int>(names.size()) - 1;
}

}  // namespace

Navigation& Navigation::Get() { return Singles::Now().Of<Navigation>(); }

Navigation::Navigation()
    : everyFrame(App::Get().Every(
          Phase::Paths, [this] { MoveWalkers(); }, Rank::Engine)) {}

Navigation::~Navigation() = default;

int Navigation::Kind(std::string_view name) const { return IndexOf(kinds, name); }

int Navigation::Area(std::string_view name) const { return IndexOf(areas, name); }

void Navigation::Join(const NavSurface& surface) {
    // If NumberFor throws, no level is added, and Leave later finds none for this surface.
    levels.push_back(std::make_unique<Level>(surface, NumberFor(kinds, surface.kind, maxKinds),
                                             NumberFor(areas, surface.area, Ground::maxAreas)));
    ++levelChanges;
    for (NavObstacle* obstacle : obstacles)
        obstacle->Settle();  // the new surface may be nearer to the obstacle than its present one
}

void Navigation::Leave(const NavSurface& surface) {
    const auto found =
        std::find_if(levels.begin(), levels.end(), [&](const auto& l) { return &l->surface == &surface; });
    if (found == levels.end())
        return;  // the surface was refused when it joined
    // Lives until the end of this function, because obstacles still fill their holes in it. As it
    // is no longer in `levels`, none of them can choose it again.
    const std::unique_ptr<Level> gone = std::move(*found);
    levels.erase(found);
    ++levelChanges;
    for (NavObstacle* obstacle : obstacles)
        obstacle->Settle();
    for (NavAgent* agent : agents)
        if (agent->level == gone.get())
            agent->LeaveSurface();
}

void Navigation::Join(const NavZone& zone) {
    // The area gets its number before the zone enters the list, so that UpdateZones can look it
    // up.
    if (!zone.area.empty())
        NumberFor(areas, zone.area, Ground::maxAreas);
    zones.push_back(&zone);
    ZonesChanged(zone);
}

void Navigation::Leave(const NavZone& zone) {
    std::erase(zones, &zone);
    ZonesChanged(zone);
}

// Only marks the levels, so that several zones that join together cost one repainting. The raised
// count lets walkers that are off every surface search again.
void Navigation::ZonesChanged(const NavZone& zone) {
    ++levelChanges;
    for (const auto& level : levels)
        if (level->surface.kind == zone.kind)
            level->hasPresentZones = false;
}

void Navigation::UpdateZones(Level& level) const {
    if (level.hasPresentZones)
        return;
    level.hasPresentZones = true;
    level.ground.Clear();
    std::vector<std::vector<Vec2>> barred;
    for (const NavZone* zone : zones) {
        if (zone->kind != level.surface.kind || zone->outline.size() < 3)
            continue;
        std::vector<Vec2> outline;
        for (const Vec2 corner : zone->outline)
            outline.push_back(zone->Owner()->ToWorld(corner));
        if (zone->area.empty())
            barred.push_back(std::move(outline));
        else
            level.ground.Paint(outline, Area(zone->area));
    }
    // Barred zones come after all painted ones, so that no area is painted over them.
    for (const std::vector<Vec2>& outline : barred)
        level.ground.Bar(outline);
}

Level* Navigation::LevelUnder(Vec3 place, const Walker& who) const {
    Level* found = nullptr;
    float nearest = INFINITY;
    for (const auto& level : levels) {
        const float gap = std::abs(level->ground.Depth() - place.z);
        // For a walker at depth 4, surfaces at 0 and 5 have gaps of 4 and 1: the second wins,
        // unless the walker can't be on it.
        if (level->kind != who.kind || gap >= nearest)
            continue;
        UpdateZones(*level);
        if (level->finder.IsOn(place, who.areas)) {
            found = level.get();
            nearest = gap;
        }
    }
    return found;
}

// Compares depth alone, not the surface's extent or kind. Returns null only if there is no
// surface.
Level* Navigation::LevelNear(float depth) const {
    Level* found = nullptr;
    for (const auto& level : levels)
        if (!found || std::abs(level->ground.Depth() - depth) < std::abs(found->ground.Depth() - depth))
            found = level.get();
    return found;
}

Path Navigation::Find(Vec3 from, Vec3 to, Walker who) const {
    Path path;
    // A surface under the start decides alone, even if it finds no path. Without one, the first
    // surface of this kind that gives a path wins.
    if (const Level* under = LevelUnder(from, who)) {
        under->finder.Find(from, to, who.areas, path);
        return path;
    }
    for (const auto& level : levels)
        if (level->kind == who.kind && path.end == Path::End::None) {
            UpdateZones(*level);
            level->finder.Find(from, to, who.areas, path);
        }
    return path;
}

std::optional<Vec3> Navigation::Nearest(Vec3 point, float within, std::uint32_t areas) const {
    std::optional<Vec3> nearest;
    for (const auto& level : levels) {
        UpdateZones(*level);
        const std::optional<Vec2> flat = level->finder.Nearest(point, within, areas);
        if (!flat)
            continue;
        const Vec3 found(*flat, level->ground.Depth());
        // Depth counts too: ground that is 3 units away on the flat and 4 in depth is 5 away, and
        // is refused if `within` is less.
        if (Distance3(point, found) <= within && (!nearest || Distance3(point, found) < Distance3(point, *nearest)))
            nearest = found;
    }
    return nearest;
}

void Navigation::PlanAnew() {
    bool changed = false;
    for (const auto& level : levels) {
        // Repainting adds to `changes`, so it is done for all levels first. Otherwise Plan could
        // do it while CheckWay loops over that list.
        UpdateZones(*level);
        changed |= !level->ground.changes.empty();
    }
    if (changed) {
        for (NavAgent* agent : agents)
            agent->CheckWay();
        for (const auto& level : levels)
            level->ground.changes.clear();
    }
    // The searches for paths that a change touches are not limited. From here on, effort counts
    // only the searches for better paths; walkers that are left over stay outdated until a later
    // frame.
    ForgetEffort();
    for (NavAgent* agent : agents)
        if (agent->outdated && !IsBusy())
            agent->Plan();
    ForgetEffort();
}

bool Navigation::IsBusy() const {
    return std::any_of(levels.begin(), levels.end(),
                       [](const auto& level) { return level->finder.effort >= mostEffort; });
}

void Navigation::ForgetEffort() {
    for (const auto& level : levels)
        level->finder.effort = 0;
}

void Navigation::MoveWalkers() {
    for (NavObstacle* obstacle : obstacles)
        obstacle->Settle();
    PlanAnew();

    const Clock& clock = Clock::Get();
    for (NavAgent* agent : agents)
        if (agent->march.HasWay() && agent->Settle())
            agent->WalkUntil(clock.Time());
    // At 60 frames a second, `roomLasts` falls from 1/30 to 1/60 and then to about 0, so every
    // second frame computes anew; the small threshold absorbs rounding. At 20 frames a second,
    // `pushed` is held to 1/30, so that nobody drifts past the computed place.
    if (clock.Delta() > 0 && roomLasts < 0.0001f) {
        MakeRoom();
        roomLasts = betweenRooms;
    }
    const float pushed = std::min(clock.Delta(), roomLasts);
    roomLasts -= pushed;
    for (NavAgent* agent : agents)
        if (!agent->IsResting() && agent->Settle())
            agent->Stand(agent->aside + agent->drift * pushed);
}

// Computes how neighbours push each other. This is done at most 30 times a second: until the next time, all walkers
// drift evenly to where they are pushed now.
void Navigation::MakeRoom() {
    crowd.bodies.clear();
    // Agents come before obstacles, so that body i belongs to agent i in the last loop.
    for (const NavAgent* agent : agents)
        crowd.bodies.push_back(agent->AmongOthers());
    for (const NavObstacle* obstacle : obstacles)
        if (const Level* level = obstacle->carves ? nullptr : LevelNear(obstacle->Owner()->Position().z))
            crowd.bodies.push_back(
                {.ground = &level->ground, .at = obstacle->Spot(), .radius = obstacle->radius, .yielding = 0});
    crowd.StepAside(betweenRooms);
    // A push from 0 to 0.1 units within 1/30 second gives a drift of 3 units per second.
    for (std::size_t i = 0; i < agents.size(); ++i)
        agents[i]->drift = (crowd.bodies[i].aside - agents[i]->aside) / betweenRooms;
}

}  // namespace engine
