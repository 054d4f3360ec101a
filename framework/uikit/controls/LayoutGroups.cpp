#include "framework/uikit/controls/LayoutGroups.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace framework {

void ReverseGridLayoutGroup::ArrangeHeight() {
    std::reverse(children.begin(), children.end());
    GridLayout::ArrangeHeight();
    std::reverse(children.begin(), children.end());
}

void RadialLayoutGroup::Describe(engine::Archive& archive) {
    LayoutGroup::Describe(archive);
    archive("minAngle", minAngle)("maxAngle", maxAngle)("startAngle", startAngle)(
        "startElementAngle", startElementAngle)("fDistance", fDistance)("autoRotateChild", autoRotateChild);
}

bool RadialLayoutGroup::AsksForLayout() {
    const std::tuple now(minAngle, maxAngle, startAngle, startElementAngle, fDistance, autoRotateChild,
                         Owner()->Children().size());
    const bool asks = LayoutGroup::AsksForLayout();
    return std::exchange(seen, now) != now || asks;
}

void RadialLayoutGroup::PlaceChildren() {
    const std::vector<engine::Object*>& all = Owner()->Children();
    float angle = startAngle;
    for (engine::Object* child : all) {
        if (engine::UiRect* rect = engine::UiRect::Of(*child)) {
            rect->anchorMin = rect->anchorMax = rect->pivot = {0.5f, 0.5f};
            rect->position = engine::Turned({fDistance, 0}, angle);
            if (autoRotateChild)
                child->SetLocalTurn(angle + startElementAngle);
        }
        angle += (maxAngle - minAngle) / static_cast<float>(all.size());
    }
}

void RadialLayoutGroup::ResetChildRotation() {
    for (engine::Object* child : Owner()->Children())
        child->SetTurn(0);
}

}  // namespace framework
