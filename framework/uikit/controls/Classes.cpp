#include "framework/uikit/controls/Classes.h"

#include "engine/base/Classes.h"
#include "framework/uikit/controls/ButtonLoaderAnimator.h"
#include "framework/uikit/controls/ExtendedText.h"
#include "framework/uikit/controls/InputFields.h"
#include "framework/uikit/controls/KeyboardUtility.h"
#include "framework/uikit/controls/LayoutGroups.h"
#include "framework/uikit/controls/NestedScrollDrag.h"
#include "framework/uikit/controls/PinchZoomUI.h"

namespace framework {

void RegisterControls() {
    engine::Classes::Get()
        .Add<Whiskel::CustomGridLayoutGroup, ReverseGridLayoutGroup, RadialLayoutGroup, ExtendedText,
             InputFieldConfigurator, SubmitableInputField, InputFieldButton, KeyboardUtility, PinchZoomUI,
             NestedScrollController, NestedScrollDrag, ButtonLoaderAnimator, StateButtonLoaderAnimator>();
}

}  // namespace framework
