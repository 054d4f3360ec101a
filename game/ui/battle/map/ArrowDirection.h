#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {
class ShowArrowToTargetMsg;

// Arrows along the edge of its rectangle, to what lies outside the view. A tap on one leads there.
class ArrowDirection : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnLateUpdate() override;

private:
    struct ArrowData {
        engine::Ref<engine::Object> target, arrow;
        bool limitDistance = false;  // only when it is near
    };

    void AddArrow(const ShowArrowToTargetMsg& message);
    void Draw(const ArrowData& data) const;

    engine::Ref<engine::Object> arrow;  // the usual one, pointing to the right
    float minDistance = 50;
    engine::Vec2 covered;  // by buttons, in its lower corners: the arrows stay above them
    std::vector<ArrowData> targets;
};

}  // namespace game
