#pragma once

#include "engine/objects/Component.h"
#include "framework/core/features/FeaturesInitOptions.h"

namespace framework {

// Where the framework draws: the roots of its panels, alerts and dropped items. Lives as long as the run.
class CoreCanvasController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    PanelRootData CoreRootData, ClansRootData, GameRootData;
    engine::Ref<engine::UiRect> AlertsRoot, DropItemSystemsRoot;
};

}  // namespace framework
