/*
 * Derives the number of pixels per canvas unit from the screen size and publishes the component in
 * UICache under its key until it is destroyed. The key must be set before DetectScale, since only
 * the first call registers it.
 */
#include "framework/uikit/scaling/SafeAreaCanvasScaler.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/uikit/scaling/UICache.h"

namespace framework {

void SafeAreaCanvasScaler::Describe(engine::Archive& archive) {
    archive("key", key)("referenceResolution", referenceResolution)("minScale", minScale);
}

void SafeAreaCanvasScaler::DetectScale() {
    if (started)
        return;
    started = true;
    UICache::Instance().RegisterSelector(key, *this);
    ChangeScale();
}

void SafeAreaCanvasScaler::ChangeScale() {
    // A 480 x 800 screen fits 320 x 568 about 1.41 times, so a minScale of 2 wins.
    currentScale = std::max(ScaleUtils::Fitting(referenceResolution), minScale);
}

void SafeAreaCanvasScaler::OnDestroy() { UICache::Instance().UnregisterSelector(key, *this); }

}  // namespace framework
