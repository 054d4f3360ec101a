/*
 * Declares the view that combines a perk's icon with its texts, filled by a single call of
 * SetData.
 */
#pragma once

#include "engine/objects/Component.h"
#include "foundation/PerkData.h"
#include "remote/clans/Clan.h"

namespace engine {
class Text;
}

namespace framework {
class PerkIconView;

class PerkView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const remote::GamePerk& gamePerk, const foundation::PerkData& perkData);

private:
    engine::Ref<engine::Object> iconViewRoot;
    engine::Ref<engine::Text> levelText, descriptionText, bonusText;
    // Empty until SetData first creates it below iconViewRoot; stays empty if the perk has no
    // template.
    engine::Ref<PerkIconView> iconView;
};

}  // namespace framework
