/*
 * Makes the scaling types known to the engine's class registry in one call. The first list is
 * added directly, the second with engine::Record as the base.
 */
#include "framework/uikit/scaling/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/AddAs.h"
#include "engine/base/Classes.h"
#include "framework/uikit/scaling/AtlasCaches.h"
#include "framework/uikit/scaling/BottomSafeArea.h"
#include "framework/uikit/scaling/DpiCanvasScaler.h"
#include "framework/uikit/scaling/DpiPrefsScaler.h"
#include "framework/uikit/scaling/GraphicSettings.h"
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
    // Only concrete classes are listed. ResourceCache, BaseAtlasCache, AddressableAtlasCache and
    // ScalerKey have pure virtual methods and can't be created, so their subclasses stand here
    // instead. A new subclass, such as a cache with another key, needs its own entry.
    engine::Classes::Get()
        .Add<CoreCache, GameCache, ImageScaler, CoreScalerKey, DpiCanvasScaler, DpiPrefsScaler, SafeAreaCanvasScaler,
             CoreDpiCanvasScalerKey, CoreSafeAreaScalerKey, GameSimpleCanvasScalerKey, OrthographicScaler,
             ScalePreferences, ScaleSetup, SafeAreaData, SafeAreaCoreKey, SafeAreaGameKey, SafeAreaOffset,
             SafeAreaNegativeOffset, SafeAreaPos, SafeAreaNegativePos, SafeAreaSize, SafeAreaLayoutGroup,
             SafeAreaNegativeLayoutGroup, SafeAreaLayoutElementSize, UIParticleScale, BottomSafeAreaOffsetWithScale,
             BottomSafeAreaNegativeOffsetWithScale, BottomSafeAreaNegativePosWithScale>();
    // BundleStorage and GraphicSettings are data assets derived from engine::Record, not
    // components, which is why they go through AddAs.
    engine::AddAs<engine::Record, BundleStorage, ConstantScaleSelector, DpiBasedScaleSelector, GraphicSettings,
                  MemoryBasedSelector, PlatformSelector>();
}

}  // namespace framework
