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
    virtual void TryToRestartGame() = 0;  // usually saves the game first
};

// The parent of panels, and the group with which all of them are faded.
class PanelRootData {
public:
    engine::Ref<engine::UiRect> Root;
    engine::Ref<engine::CanvasGroup> Group;
};

class AppInitializationOptions {
public:
    std::vector<std::shared_ptr<IAlertControllerFactory>> AlertControllerFactories;
    std::vector<ISaveService*> SaveServices;  // places that keep saves, in addition to the save feature's own
    std::vector<std::shared_ptr<IPurchaseDataProvider>> PurchaseDataProviders;
    bool SkipAppServicesInitialization = false;
};

class FeaturesInitOptions : public AppInitializationOptions {
public:
    PanelRootData CoreRootData, ClansRootData, GameRootData;
    engine::Ref<engine::UiRect> AlertsRoot, DropItemSystemsRoot;
    engine::Ref<IAppRestartController> AppRestartController;
    foundation::FailBlock OnError;
};

}  // namespace framework
