/*
 * Keeps the canvas with the framework's panels, alerts and dropped items alive through scene
 * changes and turns its layout upright for portrait games. Describe ties the parents to the names
 * under which the scene's data stores them.
 */
#include "framework/start/CoreCanvasController.h"

#include <utility>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/GCConfig.h"
#include "framework/uikit/scaling/SafeAreaCanvasScaler.h"

namespace framework {

void CoreCanvasController::Describe(engine::Archive& archive) {
    archive("CoreRoot", CoreRootData.Root)("CoreCanvasGroup", CoreRootData.Group);
    archive("ClansRoot", ClansRootData.Root)("ClansCanvasGroup", ClansRootData.Group);
    archive("GameRoot", GameRootData.Root)("GameCanvasGroup", GameRootData.Group);
    archive("AlertsRoot", AlertsRoot)("DropItemSystemsRoot", DropItemSystemsRoot);
}

// Adapts the screens to an upright device, because they are designed for a horizontal one.
static void StandUpright(const engine::Object& screens) {
    for (auto* scaler : screens.GetBelow<engine::CanvasScaler>())
        std::swap(scaler->reference.x, scaler->reference.y);
    // These scalers keep their own reference resolution, so they need a swap too: 1920 by 1080
    // becomes 1080 by 1920. ChangeScale follows the swap, so that it works with the new numbers.
    for (auto* scaler : screens.GetBelow<SafeAreaCanvasScaler>()) {
        std::swap(scaler->referenceResolution.x, scaler->referenceResolution.y);
        scaler->ChangeScale();
    }
}

void CoreCanvasController::OnCreate() {
    engine::Scenes::Get().Survive(Owner());
    // Without settings, the layout stays horizontal.
    const ApplicationSettings* settings = QNGC::AppSettings();
    if (settings && settings->TargetOrientation == engine::Orientation::Portrait)
        StandUpright(*Owner());
}

}  // namespace framework
