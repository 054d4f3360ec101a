#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/paths/Crowd.h"
#include "engine/paths/March.h"
#include "engine/paths/Path.h"

namespace engine {

struct Level;

// Walks its object over a surface, and keeps its time: from the frame after the order on it goes at exactly `speed`,
// and so it arrives when length / speed has passed. Neighbours push it aside, but never hold it up.
// Disabled or off its surface it answers false, 0 or empty and refuses orders. Moving its object is a Warp.
class NavAgent : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float speed = 3, radius = 0.5f;
    float stoppingDistance = 0;  // of the way left when it stops
    int priority = 50;           // 0 to 99; the lower number gives way less
    Walker walker;
    bool isStopped = false;  // stands still, keeps its path

    bool SetDestination(Vec3 to);  // false: no path, and the old one is dropped
    void ResetPath();
    void Warp(Vec3 to);  // stands there without a path; the only order that is also taken off a surface

    bool IsOnSurface() const;
    bool HasPath() const;                         // also at its end
    bool IsPathPending() const { return false; }  // paths are found inside SetDestination
    float RemainingDistance() const;
    Vec2 Velocity() const;
    const Path& Way() const;  // what is left, from where it stands

private:
    friend class Navigation;

    bool Settle() const;  // takes it up where its object stands; false: not on a surface
    void SettleAnew() const;
    void Fall();  // its surface is gone, or no longer its concern
    bool IsWalking() const;
    Vec2 Place() const { return march.At() + aside; }
    void WalkUntil(double time);
    bool Plan();
    void CheckWay();  // against what changed on the ground
    bool IsResting() const { return !march.HasWay() && drift == Vec2{}; }
    Crowd::Body AmongOthers() const;
    void Stand(Vec2 aside);  // puts the object there

    // Found out when first asked for, as surfaces may wake after those who stand on them.
    mutable Level* level = nullptr;
    mutable March march;
    mutable Vec2 aside;  // from its way, where neighbours pushed it
    mutable Vec2 drift;  // they still push it: so far in a second
    mutable Vec3 seen;   // its object's place, as it was left
    mutable int seenKind = 0;
    mutable unsigned seenLevels = 0;
    mutable bool outdated = false;  // the ground changed since its way was found
    mutable Path left;

    double walkedUntil = 0;
    Vec3 aim;
    std::uint32_t aimAreas = 0;
    bool awake = false;
};

}  // namespace engine
