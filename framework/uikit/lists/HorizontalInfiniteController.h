#pragma once

#include "framework/uikit/lists/AdaptedInfiniteController.h"
#include "framework/uikit/lists/BaseHorizontalInfiniteController.h"

namespace framework {

class HorizontalInfiniteController : public AdaptedInfiniteController<BaseHorizontalInfiniteController> {
protected:
    float Sign() const override { return 1; }
    void OnItemAddedToStart(engine::UiRect& item) override { item.Owner()->SetIndex(0); }
    void OnItemAddedToEnd(engine::UiRect& item) override { item.Owner()->SetIndex(-1); }
};

}  // namespace framework
