/*
 * Declares the sheet with a perk's details, built on the sliding bottom panel.
 */
#pragma once

#include "foundation/PerkData.h"
#include "framework/clans/panels/widgets/BottomPanelController.h"
#include "remote/clans/Clan.h"

namespace engine {
class Text;
}

namespace framework {
class PerkIconView;

class PerksScreenController : public BottomPanelController {
public:
    // Replaces the base class's default of 0.2 seconds. The constructor runs before Describe,
    // which can still set another value.
    PerksScreenController() { transitionTime = 0.3f; }

    void Describe(engine::Archive& archive) override;

    void Show(const foundation::PerkData& perkData, const remote::GamePerk& gamePerk);
    // Changes the contents without opening the panel; Show does both.
    void SetData(const foundation::PerkData& perkData, const remote::GamePerk& gamePerk);
    void Hide() { ClosePanel(); }

private:
    engine::Ref<engine::Object> iconViewRoot;
    engine::Ref<engine::Text> descriptionText, currentLevelText, currentBonusText;
    engine::Ref<PerkIconView> iconView;
};

}  // namespace framework
