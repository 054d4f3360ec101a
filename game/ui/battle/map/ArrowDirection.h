#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {
class ShowArrowToTargetMsg;

// Shows arrows at the edge of the screen that point to objects outside the view. A tap on an arrow scrolls to its
// object.
class ArrowDirection : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnLateUpdate() override;

private:
    struct ArrowData {
        engine::Ref<engine::Object> target, arrow;
        bool limitDistance = false;  // true: the arrow is hidden while the target is farther away than minDistance
    };

    void AddArrow(const ShowArrowToTargetMsg& message);
    void Draw(const ArrowData& data) const;

    engine::Ref<engine::Object> arrow;  // the template of the usual arrow, which points to the right
    float minDistance = 50;             // despite its name, a maximum: map units from the middle of the view
    engine::Vec2 covered;  // canvas units: the size of the lower corners that buttons cover; arrows stay above them
    std::vector<ArrowData> targets;
};

}  // namespace game
