#include "framework/save/SaveLoader.h"

#include <utility>

#include "engine/core/Completion.h"
#include "foundation/Logger.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/alerts/SaveRestoreAlert.h"

namespace framework {

engine::Task<SaveLoadResult> SaveLoader::Load(std::optional<Save> localSave,
                                              std::vector<ISaveService*> services) const {
    const bool isWhole = validator.Validate(localSave);
    SaveLoadOptions options;
    if (isWhole && localSave->MetaInfo())
        options.PlayerId = localSave->MetaInfo()->PlayerId;
    for (ISaveService* service : services) {
        if (!service->Active())
            continue;
        auto* resolver = dynamic_cast<ISupportsResolution*>(service);
        if (isWhole && resolver && resolver->CanResolve())
            co_return co_await Resolve(*localSave, *service, *resolver, options);
        if (isWhole && !service->PreferOverLocal())
            continue;
        const ISaveService::Loaded loaded = co_await service->Load(options);
        if (!loaded.Success() || !validator.Validate(loaded.Result()))
            continue;
        if (auto* resettable = dynamic_cast<ISupportsReset*>(service); !isWhole && resettable)
            co_return co_await AskToRestore(*loaded.Result(), *resettable);
        co_return SaveLoadResult{loaded.Result(), SaveStatus::Valid};
    }
    const SaveStatus status = isWhole ? SaveStatus::Valid : localSave ? SaveStatus::Corrupted : SaveStatus::NotFound;
    co_return SaveLoadResult{std::move(localSave), status};
}

engine::Task<SaveLoadResult> SaveLoader::AskToRestore(Save found, ISupportsReset& service) {
    engine::Completion<bool> restore;
    QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<SaveRestoreAlert>(
        [restore]() mutable { restore.Complete(true); }, [restore]() mutable { restore.Complete(false); }));
    if (co_await restore)
        co_return SaveLoadResult{std::move(found), SaveStatus::Valid};
    co_await service.Discard();
    co_return SaveLoadResult{{}, SaveStatus::Discarded};
}

engine::Task<SaveLoadResult> SaveLoader::Resolve(Save localSave, ISaveService& service, ISupportsResolution& resolver,
                                                 SaveLoadOptions options) const {
    while (true) {
        const SaveSelectionType selected = co_await resolver.Resolve(localSave);
        if (IsFromService(selected)) {
            ISaveService::Loaded loaded = co_await service.Load(options);
            if (loaded.Success() && validator.Validate(loaded.Result()))
                co_return SaveLoadResult{loaded.Result(), SaveStatus::Valid, selected};
            // Tries again, because the device's save wasn't selected.
            foundation::Logger::Warning("SaveLoader", "The selected save cannot be read: " + loaded.ErrorMessage());
            continue;
        }
        co_return SaveLoadResult{std::move(localSave), SaveStatus::Valid, selected};
    }
}

}  // namespace framework
