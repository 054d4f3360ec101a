#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// Makes a chat narrower on screens that are wider than usual, because long lines are hard to read.
class FeedSizeFitter : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Vec2 referenceResolution{1334, 750};
    float normalizedPadding = 0;  // the margin on each side, as a share of the parent's width
};

}  // namespace framework
