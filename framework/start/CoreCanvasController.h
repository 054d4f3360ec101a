#pragma once

#include "engine/objects/Component.h"
#include "framework/core/features/FeaturesInitOptions.h"

namespace framework {

// Provides the parents of the framework's panels, alerts and dropped items. It stays in all scenes.
class CoreCanvasController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    PanelRootData CoreRootData, ClansRootData, GameRootData;
    engine::Ref<engine::UiRect> AlertsRoot, DropItemSystemsRoot;
};

}  // namespace framework
