#include "framework/save/cloud/SaveSelectionResolver.h"

#include <memory>

#include "engine/core/Completion.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/alerts/SaveSelectAlert.h"
#include "framework/save/format/SaveLine.h"

namespace framework {

std::int64_t SaveSelectionResolver::GetLocalSaveTime(const std::optional<Save>& localSave) {
    if (!localSave || !localSave->Valid())
        return 0;
    const std::optional<SaveMetaInfo> meta = localSave->SaveMetaInfoOrFallback();
    return meta ? meta->SaveTime : 0;
}

engine::Task<SaveSelectionType> SaveSelectionResolver::Resolve(Save localSave, Save cloudSave) {
    const SaveLine local = SaveLine::Of(localSave), cloud = SaveLine::Of(cloudSave);
    if (cloud.GrewOutOf(local))
        co_return SaveSelectionType::ServiceIsNewer;
    engine::Completion<SaveSelectionType> selected;
    const auto select = [selected](SaveSelectionType type) {
        return [selected, type]() mutable { selected.Complete(type); };
    };
    const auto ageOf = [](const SaveLine& line, const Save& save) {
        return line.age > 0 ? line.age : GetLocalSaveTime(save);
    };
    const auto alert = std::make_shared<SaveSelectAlert>(ageOf(local, localSave), ageOf(cloud, cloudSave),
                                                         select(SaveSelectionType::UserSelectedLocal),
                                                         select(SaveSelectionType::UserSelectedService));
    alert->Local = {local.player, local.played};
    alert->Cloud = {cloud.player, cloud.played};
    QNGC::Feature<AlertsFeature>()->AddAlert(alert);
    co_return co_await selected;
}

}  // namespace framework
