/*
 * Works out the canvas scale once and offers it to others as the selector for its key in UICache.
 * DetectScale may be called repeatedly, but only the first call registers and calculates.
 */
#include "framework/uikit/scaling/DpiCanvasScaler.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/objects/Object.h"
#include "framework/uikit/scaling/UICache.h"

namespace framework {

void DpiCanvasScaler::Describe(engine::Archive& archive) {
    archive("key", key)("referenceResolution", referenceResolution);
}

void DpiCanvasScaler::DetectScale() {
    if (started)
        return;
    started = true;
    UICache::Instance().RegisterSelector(key, *this);
    scaler = Owner()->Get<engine::CanvasScaler>();
    ChangeScale();
}

void DpiCanvasScaler::ChangeScale() {
    // A fitting factor of 3.7 becomes 3, while 1.4 becomes 1 and is raised to 2.
    if (scaler)
        scaler->scaleFactor = std::max(std::floor(ScaleUtils::Fitting(referenceResolution)), 2.0f);
}

float DpiCanvasScaler::CurrentScale() const { return scaler ? scaler->scaleFactor : 1; }

void DpiCanvasScaler::OnDestroy() { UICache::Instance().UnregisterSelector(key, *this); }

}  // namespace framework
