#include "framework/uikit/lists/Classes.h"

#include "engine/base/Classes.h"
#include "framework/uikit/lists/HorizontalInfiniteController.h"
#include "framework/uikit/lists/SimpleInfiniteController.h"
#include "framework/uikit/lists/VerticalInfiniteController.h"

namespace framework {

void RegisterLists() {
    engine::Classes::Get()
        .Add<HorizontalInfiniteController, VerticalInfiniteController, SimpleHorizontalInfiniteController,
             SimpleVerticalInfiniteController>();
}

}  // namespace framework
