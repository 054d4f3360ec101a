/*
 * Registers as the selector for its key and passes questions about the scale on to selectorPrefs,
 * whose detection it starts once.
 */
#include "framework/uikit/scaling/DpiPrefsScaler.h"

#include "framework/uikit/scaling/UICache.h"

namespace framework {

void DpiPrefsScaler::Describe(engine::Archive& archive) { archive("key", key)("selectorPrefs", selectorPrefs); }

void DpiPrefsScaler::DetectScale() {
    if (started)
        return;
    started = true;
    UICache::Instance().RegisterSelector(key, *this);
    if (selectorPrefs)
        selectorPrefs->DetectScale();
}

Scale DpiPrefsScaler::GraphicScale() const { return selectorPrefs ? selectorPrefs->CurrentScale() : Scale::Undefined; }

float DpiPrefsScaler::CurrentScale() const {
    const Scale scale = GraphicScale();
    // The enum's number serves as pixels for each unit. Undefined is replaced here, though
    // GraphicScale still reports it.
    return static_cast<float>(scale == Scale::Undefined ? ScaleUtils::minScale : scale);
}

void DpiPrefsScaler::OnDestroy() { UICache::Instance().UnregisterSelector(key, *this); }

}  // namespace framework
