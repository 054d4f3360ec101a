#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Draws a line for two seconds, and writes its angle into the log. For whoever looks into turns.
class TestLineCentroid : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Vec2 PointFirst, PointTwo;
};

}  // namespace game
