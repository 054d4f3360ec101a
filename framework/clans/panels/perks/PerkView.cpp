/*
 * Shows a perk's icon, level and, where the template has room for them, its description and bonus.
 * SetData can be called again, as the icon view is kept and refilled.
 */
#include "framework/clans/panels/perks/PerkView.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/panels/perks/PerkIconView.h"

namespace framework {

void PerkView::Describe(engine::Archive& archive) {
    archive.Needs("Picture", iconViewRoot).Needs("Level/Title", levelText);
    // These two are optional, so SetData checks them before use.
    archive.Finds("Title", descriptionText).Finds("Text", bonusText);
}

void PerkView::SetData(const remote::GamePerk& gamePerk, const foundation::PerkData& perkData) {
    // The last argument selects the small icon.
    PerkIconView::ShowPerk(iconView, *iconViewRoot, gamePerk, perkData, false);
    levelText->text = engine::TextTable::Get().Find("CLANS_PERKS_LEVEL_SHORT", {gamePerk.level});
    if (descriptionText)
        descriptionText->text = perkData.DescriptionProvider->Description();
    if (bonusText)
        bonusText->text = perkData.LevelDataProvider->GetLevelBonus(gamePerk.level);
}

}  // namespace framework
