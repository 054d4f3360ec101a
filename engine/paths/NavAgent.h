#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/paths/Crowd.h"
#include "engine/paths/March.h"
#include "engine/paths/Path.h"

namespace engine {

struct Level;

// Moves its object along paths on a surface, at exactly `speed`: neighbours push it aside, but never slow it down.
// While it is disabled or not on a surface, it refuses orders, and its functions return false, 0 or an empty path.
// Moving its object by other means has the effect of Warp.
class NavAgent : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float speed = 3, radius = 0.5f;
    float stoppingDistance = 0;
    int priority = 50;  // 0 to 99; of two neighbours, the one with the lower number is pushed less
    Walker walker;
    bool isStopped = false;  // true: it stands still, but keeps its path

    // If `to` can't be reached, the path leads as near as possible. Returns false if there is no ground near `to`.
    bool SetDestination(Vec3 to);
    void ResetPath();
    void Warp(Vec3 to);  // moves it there and removes its path; also works if it is not on a surface

    bool IsOnSurface() const;
    bool HasPath() const;                         // stays true when it has reached the end
    bool IsPathPending() const { return false; }  // paths are found inside SetDestination
    float RemainingDistance() const;
    Vec2 Velocity() const;
    const Path& Way() const;

private:
    friend class Navigation;

    bool Settle() const;  // finds the surface below its object if that may have changed; false: there is none
    void SettleAnew() const;
    void LeaveSurface();
    bool IsWalking() const;
    Vec2 Place() const { return march.At() + aside; }
    void WalkUntil(double time);
    bool Plan();
    // Called after the ground has changed. Finds a new path if the change touches this one, and marks it as outdated if
    // there may be a better one.
    void CheckWay();
    bool IsResting() const { return !march.HasWay() && drift == Vec2{}; }
    Crowd::Body AmongOthers() const;
    void Stand(Vec2 aside);  // moves the object to its place on the path, plus `aside`

    // These fields are `mutable`, because Settle looks for the surface only when it is needed: a surface may become
    // active after the walkers on it.
    mutable Level* level = nullptr;
    mutable March march;
    mutable Vec2 aside;
    mutable Vec2 drift;  // the speed at which `aside` changes now, in units per second
    // Its object's position after the last move; another position means that something else moved it.
    mutable Vec3 seen;
    // The kind of walker and Navigation::levelChanges when it last looked for its surface.
    mutable int seenKind = 0;
    mutable unsigned seenLevels = 0;
    mutable bool outdated = false;
    mutable Path left;  // the result of Way(), kept to reuse its memory

    double walkedUntil = 0;
    Vec3 aim;
    std::uint32_t aimAreas = 0;
    bool awake = false;
};

}  // namespace engine
