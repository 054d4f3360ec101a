#include "framework/uikit/scaling/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/Classes.h"
#include "framework/uikit/scaling/AtlasCaches.h"
#include "framework/uikit/scaling/BottomSafeArea.h"
#include "framework/uikit/scaling/DpiCanvasScaler.h"
#include "framework/uikit/scaling/DpiPrefsScaler.h"
#include "framework/uikit/scaling/ImageScaler.h"
#include "framework/uikit/scaling/OrthographicScaler.h"
#include "framework/uikit/scaling/SafeAreaCanvasScaler.h"
#include "framework/uikit/scaling/SafeAreaData.h"
#include "framework/uikit/scaling/SafeAreaElement.h"
#include "framework/uikit/scaling/SafeAreaSides.h"
#include "framework/uikit/scaling/ScalePreferences.h"
#include "framework/uikit/scaling/ScaleSelector.h"
#include "framework/uikit/scaling/ScalerKeys.h"

namespace framework {

void RegisterScaling() {
    engine::Classes::Get()
        .Add<CoreCache>("CoreCache")
        .Add<GameCache>("GameCache")
        .Add<BundleStorage, engine::Record>("BundleStorage")
        .Add<ImageScaler>("ImageScaler")
        .Add<CoreScalerKey>("CoreScalerKey")
        .Add<DpiCanvasScaler>("DpiCanvasScaler")
        .Add<DpiPrefsScaler>("DpiPrefsScaler")
        .Add<SafeAreaCanvasScaler>("SafeAreaCanvasScaler")
        .Add<CoreDpiCanvasScalerKey>("CoreDpiCanvasScalerKey")
        .Add<CoreSafeAreaScalerKey>("CoreSafeAreaScalerKey")
        .Add<GameSimpleCanvasScalerKey>("GameSimpleCanvasScalerKey")
        .Add<OrthographicScaler>("OrthographicScaler")
        .Add<ScalePreferences>("ScalePreferences")
        .Add<ScaleSetup>("ScaleSetup")
        .Add<ConstantScaleSelector, engine::Record>("ConstantScaleSelector")
        .Add<DpiBasedScaleSelector, engine::Record>("DpiBasedScaleSelector")
        .Add<MemoryBasedSelector, engine::Record>("MemoryBasedSelector")
        .Add<PlatformSelector, engine::Record>("PlatformSelector")
        .Add<SafeAreaData>("SafeAreaData")
        .Add<SafeAreaCoreKey>("SafeAreaCoreKey")
        .Add<SafeAreaGameKey>("SafeAreaGameKey")
        .Add<SafeAreaOffset>("SafeAreaOffset")
        .Add<SafeAreaNegativeOffset>("SafeAreaNegativeOffset")
        .Add<SafeAreaPos>("SafeAreaPos")
        .Add<SafeAreaNegativePos>("SafeAreaNegativePos")
        .Add<SafeAreaSize>("SafeAreaSize")
        .Add<SafeAreaLayoutGroup>("SafeAreaLayoutGroup")
        .Add<SafeAreaNegativeLayoutGroup>("SafeAreaNegativeLayoutGroup")
        .Add<SafeAreaLayoutElementSize>("SafeAreaLayoutElementSize")
        .Add<UIParticleScale>("UIParticleScale")
        .Add<BottomSafeAreaOffsetWithScale>("BottomSafeAreaOffsetWithScale")
        .Add<BottomSafeAreaNegativeOffsetWithScale>("BottomSafeAreaNegativeOffsetWithScale")
        .Add<BottomSafeAreaNegativePosWithScale>("BottomSafeAreaNegativePosWithScale");
}

}  // namespace framework
