#pragma once

#include "framework/uikit/lists/AdaptedInfiniteController.h"
#include "framework/uikit/lists/BaseVerticalInfiniteController.h"

namespace framework {

class VerticalInfiniteController : public AdaptedInfiniteController<BaseVerticalInfiniteController> {
protected:
    float Sign() const override { return -1; }
    // Keeps earlier items in front, so that whatever extends below an item's lower edge covers the next one.
    void OnItemAddedToStart(engine::UiRect& item) override { item.Owner()->SetIndex(-1); }
    void OnItemAddedToEnd(engine::UiRect& item) override { item.Owner()->SetIndex(0); }
};

}  // namespace framework
