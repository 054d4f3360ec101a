/*
 * Puts one perk's icon, description, level and bonus into a bottom panel and slides it in. The
 * sliding and closing are left to BottomPanelController.
 */
#include "framework/clans/panels/perks/PerksScreenController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/panels/perks/PerkIconView.h"

namespace framework {

void PerksScreenController::Describe(engine::Archive& archive) {
    // The base class reads its own parts here, among them the panel content that its OnCreate
    // moves.
    BottomPanelController::Describe(archive);
    archive.Needs("Picture", iconViewRoot).Needs("Content/Text", descriptionText);
    archive.Needs("Content/Title", currentLevelText).Needs("Bonus/End/Amount", currentBonusText);
}

void PerksScreenController::Show(const foundation::PerkData& perkData, const remote::GamePerk& gamePerk) {
    // Filled before opening, so the panel never slides in with the previous perk. If it is already
    // open, OpenPanel returns at once and only the contents change.
    SetData(perkData, gamePerk);
    OpenPanel({});
}

void PerksScreenController::SetData(const foundation::PerkData& perkData, const remote::GamePerk& gamePerk) {
    PerkIconView::ShowPerk(iconView, *iconViewRoot, gamePerk, perkData, true);
    descriptionText->text = perkData.DescriptionProvider->Description();
    currentLevelText->text = engine::TextTable::Get().Find("CLANS_PERKS_LEVEL_SHORT", {gamePerk.level});
    currentBonusText->text = perkData.LevelDataProvider->GetLevelBonus(gamePerk.level);
}

}  // namespace framework
