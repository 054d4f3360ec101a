/*
 * Lets an object walk on the surface below it. Orders and questions rely on Settle, which looks
 * for the surface and drops the path if something else has moved the object. `march` holds the
 * place on the path and `aside` the push by neighbours; Stand puts the object at their sum.
 * WalkUntil moves only `march`, so the object follows at the next Stand.
 */
#include "engine/paths/NavAgent.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/paths/Level.h"
#include "engine/paths/Navigation.h"

namespace engine {

void NavAgent::Describe(Archive& archive) {
    archive("speed", speed)("radius", radius)("stoppingDistance", stoppingDistance)("priority", priority);
    archive("walker", walker)("isStopped", isStopped);
}

void NavAgent::OnEnable() {
    awake = true;
    seenLevels = 0;
    walkedUntil = Clock::Get().Time();
    Navigation::Get().Join(*this);
}

void NavAgent::OnDisable() {
    awake = false;
    LeaveSurface();
    Navigation::Get().Leave(*this);
}

void NavAgent::LeaveSurface() {
    level = nullptr;
    outdated = false;
    march.Stand(march.At());
}

bool NavAgent::Settle() const {
    if (!level || !(Owner()->Position() == seen) || walker.kind != seenKind)
        SettleAnew();
    return level;
}

void NavAgent::SettleAnew() const {
    const Navigation& navigation = Navigation::Get();
    const Vec3 place = Owner()->Position();
    // Without this test, a walker that is off every surface would search at each call. Now it
    // waits until a surface or zone joins or leaves, or its own place or kind changes.
    const bool isKnown = seenLevels == navigation.levelChanges && place == seen && walker.kind == seenKind;
    if (!awake || (!level && isKnown))
        return;
    level = navigation.LevelUnder(place, walker);
    seen = place;
    seenKind = walker.kind;
    seenLevels = navigation.levelChanges;
    march.Stand(place);
    aside = drift = {};
    outdated = false;
}

bool NavAgent::SetDestination(Vec3 to) {
    if (!Settle())
        return false;
    if (march.HasWay() && to == aim && walker.areas == aimAreas)
        return true;
    // Walks this frame's way on the old path, so that frequent new orders don't slow the walker down.
    WalkUntil(Clock::Get().Time());
    aim = to;
    aimAreas = walker.areas;
    const bool found = Plan();
    Stand(aside);
    return found;
}

// The path starts at the walker's place on the old one, not where neighbours pushed it. Otherwise neighbours would slow
// down walkers who often get new orders.
bool NavAgent::Plan() {
    outdated = false;
    const Vec2 from = march.At();
    Navigation::Get().UpdateZones(*level);
    level->finder.Find(from, aim, aimAreas, march.way);
    if (march.HasWay())
        march.Begin();
    else
        march.Stand(from);
    return march.HasWay();
}

void NavAgent::CheckWay() {
    if (!level || !march.HasWay())
        return;
    Vec2 from = march.At();
    for (const Vec3& corner : march.Rest()) {
        for (const Ground::Hole& change : level->ground.changes)
            if (change.Touches(from, corner)) {
                // Plan replaces the corners that this loop reads, so the loop must end here.
                Plan();
                return;
            }
        from = corner;
    }
    // A single straight leg that reaches the goal is kept; a path with bends or a partial one
    // might be improved.
    outdated |= march.Rest().size() > 1 || march.way.end == Path::End::Partial;
}

void NavAgent::ResetPath() {
    if (Settle())
        march.Stand(march.At());
}

void NavAgent::Warp(Vec3 to) {
    Owner()->SetPosition(to);
    level = nullptr;
    seenLevels = 0;
    if (Settle())
        Stand({});
}

bool NavAgent::IsOnSurface() const { return Settle(); }

bool NavAgent::HasPath() const { return Settle() && march.HasWay(); }

float NavAgent::RemainingDistance() const { return HasPath() ? march.Remaining() : 0; }

bool NavAgent::IsWalking() const {
    // Go halts at the stopping distance: on a path of 10 units with 2 to keep, it ends at 8, and
    // the 2 that remain no longer count as walking.
    return march.HasWay() && !isStopped && speed > 0 && march.Remaining() > stoppingDistance;
}

Vec2 NavAgent::Velocity() const { return Settle() && IsWalking() ? march.Heading() * speed : Vec2{}; }

const Path& NavAgent::Way() const {
    left.end = HasPath() ? march.way.end : Path::End::None;
    left.corners.clear();
    // After HasPath, a path implies a level, so `level` can be used here.
    if (march.HasWay()) {
        const std::span<const Vec3> rest = march.Rest();
        left.corners.emplace_back(Place(), level->ground.Depth());
        left.corners.insert(left.corners.end(), rest.begin(), rest.end());
    }
    return left;
}

void NavAgent::WalkUntil(double time) {
    const double seconds = time - walkedUntil;
    // Time also passes for a walker that stands. Otherwise, after 4 idle seconds at speed 3, a new
    // path would begin with a leap of 12 units.
    walkedUntil = time;
    if (seconds > 0 && IsWalking())
        march.Go(seconds * static_cast<double>(speed), stoppingDistance);
}

Crowd::Body NavAgent::AmongOthers() const {
    // Gives a body even without a surface, because MakeRoom matches bodies to agents by their
    // index.
    if (!Settle())
        return {.yielding = 0};
    return {.ground = &level->ground,
            .at = march.At(),
            .heading = IsWalking() ? march.Heading() : Vec2{},
            .aside = aside,
            .radius = radius,
            .yielding = static_cast<float>(1 + std::clamp(priority, 0, 99))};
}

void NavAgent::Stand(Vec2 by) {
    if (!level)
        return;
    aside = by;
    if (!march.HasWay() && !(aside == Vec2{})) {  // without a path, it doesn't return to where it was before the push
        march.Stand(Place());
        aside = {};
    }
    const Vec3 place(Place(), level->ground.Depth());
    if (place == seen)
        return;
    Owner()->SetPosition(place);
    // Reads the position back, because Settle compares with what the object returns. If that
    // differed from `seen`, it would look like a move by something else and the path would be
    // dropped.
    seen = Owner()->Position();
}

}  // namespace engine
