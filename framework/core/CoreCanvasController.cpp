#include "framework/core/CoreCanvasController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"

namespace framework {

void CoreCanvasController::Describe(engine::Archive& archive) {
    archive("CoreRoot", CoreRootData.Root)("CoreCanvasGroup", CoreRootData.Group);
    archive("ClansRoot", ClansRootData.Root)("ClansCanvasGroup", ClansRootData.Group);
    archive("GameRoot", GameRootData.Root)("GameCanvasGroup", GameRootData.Group);
    archive("AlertsRoot", AlertsRoot)("DropItemSystemsRoot", DropItemSystemsRoot);
}

void CoreCanvasController::OnCreate() { engine::Scenes::Get().Survive(Owner()); }

}  // namespace framework
