#pragma once

#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/lists/BaseHorizontalInfiniteController.h"
#include "framework/uikit/lists/BaseVerticalInfiniteController.h"
#include "framework/uikit/lists/SimpleAdapter.h"

namespace framework {

// For trying out a design: a short list of copies of its original children.
template <class Axis, int sign>
class SimpleInfiniteController : public Axis {
protected:
    float Sign() const override { return sign; }
    void InternalInitiate() override {
        Axis::InternalInitiate();
        const engine::ScrollView& scroll = *this->Scroll();
        adapter.Initiate(scroll.viewport ? *scroll.viewport : *engine::UiRect::Of(*this->Owner()), *scroll.content);
    }
    bool IsValidIndex(int index) const override { return !adapter.templates.empty() && adapter.IsValidIndex(index); }
    engine::UiRect* GetItemByIndex(int index) override { return adapter.GetItemByIndex(index); }
    void UnloadItem(engine::UiRect& item, int index) override { adapter.UnloadItem(*item.Owner()); }
    void SetupParent(engine::UiRect& item, engine::UiRect& parent) override { item.Owner()->SetParent(parent.Owner()); }
    void OnItemAddedToStart(engine::UiRect& item) override { item.Owner()->SetIndex(-1); }
    void OnItemAddedToEnd(engine::UiRect& item) override { item.Owner()->SetIndex(0); }

private:
    SimpleAdapter adapter;
};

using SimpleHorizontalInfiniteController = SimpleInfiniteController<BaseHorizontalInfiniteController, 1>;
using SimpleVerticalInfiniteController = SimpleInfiniteController<BaseVerticalInfiniteController, -1>;

}  // namespace framework
