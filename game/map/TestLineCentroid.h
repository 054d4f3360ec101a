#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// For developers: draws a line for two seconds and logs its angle.
class TestLineCentroid : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Vec2 PointFirst, PointTwo;
};

}  // namespace game
