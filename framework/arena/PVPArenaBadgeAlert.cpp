#include "framework/arena/PVPArenaBadgeAlert.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void PVPArenaBadgeAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Panel/Text", descText).Needs("Panel/Icon", iconView);
}

void PVPArenaBadgeAlertController::OnStart() {
    if (Shown().Icon)
        iconView->sprite = Shown().Icon;
    descText->text = engine::TextTable::Get().Find(
        Shown().DescriptionKey(), {QNGC::Feature<PVPArenaFeature>()->GetLeagueParameterName(Shown().League)});
}

}  // namespace framework
