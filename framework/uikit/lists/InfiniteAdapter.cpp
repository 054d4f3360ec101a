#include "framework/uikit/lists/InfiniteAdapter.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "framework/uikit/lists/BaseInfiniteController.h"

namespace framework {

engine::Object* InfiniteAdapter::InstantiateTemplate(const engine::Object& source) {
    return engine::CopyObject(&source, Controller ? Controller->Owner() : nullptr);
}

void InfiniteAdapter::SetupParent(engine::UiRect& item, engine::UiRect& parent) {
    if (item.Parent() != &parent)
        item.Owner()->SetParent(parent.Owner());
}

}  // namespace framework
