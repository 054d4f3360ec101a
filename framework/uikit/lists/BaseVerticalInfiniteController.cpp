#include "framework/uikit/lists/BaseVerticalInfiniteController.h"

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

void BaseVerticalInfiniteController::InternalInitiate() {
    Scroll()->horizontal = false;
    Scroll()->vertical = true;
}

float BaseVerticalInfiniteController::ActualSize(const engine::UiRect& rect) const { return rect.Size().y; }

void BaseVerticalInfiniteController::LayoutItemGroup(engine::LayoutGroup& group) {
    group.MeasureHeight();
    group.ArrangeHeight();
}

}  // namespace framework
