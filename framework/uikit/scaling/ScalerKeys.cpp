/*
 * Gives the scaler on the same object its key and then removes the key component. It must run
 * before SafeAreaCanvasScaler's OnCreate, which registers under the key held at that moment.
 */
#include "framework/uikit/scaling/ScalerKeys.h"

#include "engine/objects/Instantiate.h"
#include "framework/uikit/scaling/DpiCanvasScaler.h"
#include "framework/uikit/scaling/SafeAreaCanvasScaler.h"

namespace framework {

void CoreDpiCanvasScalerKey::OnCreate() {
    if (auto* scaler = Owner()->Get<DpiCanvasScaler>())
        scaler->key = foundation::Keys::SafeAreaCoreDataKey;
    engine::Destroy(this);
}

void BaseSafeAreaScalerKey::OnCreate() {
    if (auto* scaler = Owner()->Get<SafeAreaCanvasScaler>())
        scaler->key = ScalerKey();
    engine::Destroy(this);
}

}  // namespace framework
