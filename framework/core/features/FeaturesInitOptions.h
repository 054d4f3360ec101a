#pragma once

#include <memory>
#include <vector>

#include "engine/base/Referable.h"
#include "foundation/Block.h"

namespace engine {
class CanvasGroup;
class UiRect;
}  // namespace engine

namespace framework {
class IAlertControllerFactory;
class IPurchaseDataProvider;
class ISaveService;

class IAppRestartController {
public:
    virtual ~IAppRestartController() = default;
    virtual void TryToRestartGame() = 0;  // saves first
};

// Where panels are put, and what fades and blocks them together.
class PanelRootData {
public:
    engine::Ref<engine::UiRect> Root;
    engine::Ref<engine::CanvasGroup> Group;
};

// What the game hands to the framework when it starts.
class AppInitializationOptions {
public:
    std::vector<std::shared_ptr<IAlertControllerFactory>> AlertControllerFactories;  // views of the game's own alerts
    std::vector<ISaveService*> SaveServices;  // besides those that the save feature has
    std::vector<std::shared_ptr<IPurchaseDataProvider>> PurchaseDataProviders;
    bool SkipAppServicesInitialization = false;
};

// What every feature's start receives.
class FeaturesInitOptions : public AppInitializationOptions {
public:
    PanelRootData CoreRootData, ClansRootData, GameRootData;  // for the screens
    engine::Ref<engine::UiRect> AlertsRoot, DropItemSystemsRoot;
    engine::Ref<IAppRestartController> AppRestartController;
    foundation::FailBlock OnError;  // hears of each failed start
};

}  // namespace framework
