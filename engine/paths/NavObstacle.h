#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

struct Level;

// Something that stands in the way. Only what stands for good carves: ways lead around it.
// Walkers are pushed around the others when they come to them.
class NavObstacle : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Vec2 center;  // from its object, in world units
    float radius = 0.5f;
    bool carves = false;

private:
    friend class Navigation;

    Vec2 Spot() const;
    void Settle();  // makes its hole what it should be now
    void Fill();

    Level* carved = nullptr;  // where its hole is
    int hole = 0;
    Vec2 holeCenter;
    float holeRadius = 0;
};

}  // namespace engine
