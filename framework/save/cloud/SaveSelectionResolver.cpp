#include "framework/save/cloud/SaveSelectionResolver.h"

#include <memory>

#include "engine/core/Completion.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/alerts/SaveSelectAlert.h"
#include "framework/save/cloud/CloudSaveProvider.h"

namespace framework {

std::int64_t SaveSelectionResolver::GetLocalSaveTime(const std::optional<Save>& localSave) {
    if (!localSave || !localSave->Valid())
        return 0;
    const std::optional<SaveMetaInfo> meta = localSave->SaveMetaInfoOrFallback();
    return meta ? meta->SaveTime : 0;
}

engine::Task<SaveSelectionType> SaveSelectionResolver::Resolve(std::optional<Save> localSave) {
    const std::int64_t cloudTime = co_await provider.GetLastSaveTime();
    const std::int64_t localTime = GetLocalSaveTime(localSave);
    if (localTime <= 0 || localTime >= cloudTime)
        co_return SaveSelectionType::LocalIsNewer;
    engine::Completion<SaveSelectionType> selected;
    const auto select = [selected](SaveSelectionType type) {
        return [selected, type]() mutable { selected.Complete(type); };
    };
    QNGC::Feature<AlertsFeature>()->AddAlert(
        std::make_shared<SaveSelectAlert>(localTime, cloudTime, select(SaveSelectionType::UserSelectedLocal),
                                          select(SaveSelectionType::UserSelectedService)));
    co_return co_await selected;
}

}  // namespace framework
