#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

struct Level;

// An obstacle for walkers. If it carves, it cuts a hole into the ground and paths lead around it; use that for things
// that stay in place. The other obstacles don't change any path: walkers are only pushed around them when they get
// there.
class NavObstacle : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 center;  // relative to its object, in world units
    float radius = 0.5f;
    bool carves = false;

private:
    friend class Navigation;

    Vec2 Spot() const;
    void Settle();
    void Fill();

    Level* carved = nullptr;
    int hole = 0;
    Vec2 holeCenter;
    float holeRadius = 0;
};

}  // namespace engine
