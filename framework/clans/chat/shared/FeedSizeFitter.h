#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// On a screen that is wider than usual a chat keeps away from its sides: long lines are hard to read.
class FeedSizeFitter : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Vec2 referenceResolution{1334, 750};
    float normalizedPadding = 0;  // of its parent's width, on each side
};

}  // namespace framework
