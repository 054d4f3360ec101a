#include "framework/uikit/lists/BaseHorizontalInfiniteController.h"

#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

void BaseHorizontalInfiniteController::InternalInitiate() {
    Scroll()->horizontal = true;
    Scroll()->vertical = false;
}

float BaseHorizontalInfiniteController::ActualSize(const engine::UiRect& rect) const { return rect.Size().x; }

void BaseHorizontalInfiniteController::LayoutItemGroup(engine::LayoutGroup& group) {
    group.MeasureWidth();
    group.ArrangeWidth();
}

}  // namespace framework
