#pragma once

#include "framework/uikit/lists/BaseInfiniteController.h"

namespace framework {

class BaseVerticalInfiniteController : public BaseInfiniteController {
protected:
    int VectorMainIndex() const override { return 1; }
    int VectorSecondaryIndex() const override { return 0; }
    void InternalInitiate() override;
    float ActualSize(const engine::UiRect& rect) const override;
    void LayoutItemGroup(engine::LayoutGroup& group) override;
};

}  // namespace framework
