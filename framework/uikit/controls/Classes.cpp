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
        .Add<Whiskel::CustomGridLayoutGroup>("CustomGridLayoutGroup")
        .Add<ReverseGridLayoutGroup>("ReverseGridLayoutGroup")
        .Add<RadialLayoutGroup>("RadialLayoutGroup")
        .Add<ExtendedText>("ExtendedText")
        .Add<InputFieldConfigurator>("InputFieldConfigurator")
        .Add<SubmitableInputField>("SubmitableInputField")
        .Add<InputFieldButton>("InputFieldButton")
        .Add<KeyboardUtility>("KeyboardUtility")
        .Add<PinchZoomUI>("PinchZoomUI")
        .Add<NestedScrollController>("NestedScrollController")
        .Add<NestedScrollDrag>("NestedScrollDrag")
        .Add<ButtonLoaderAnimator>("ButtonLoaderAnimator")
        .Add<StateButtonLoaderAnimator>("StateButtonLoaderAnimator");
}

}  // namespace framework
