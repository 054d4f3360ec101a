#pragma once

#include "engine/objects/Component.h"
#include "remote/clans/Clan.h"

namespace engine {
class Image;
}

namespace foundation {
struct PerkData;
}

namespace framework {

// The picture of a perk. A perk can have a template with a derived class that shows more.
class PerkIconView : public engine::Component {
public:
    // Shows the perk below `root`. The view is created once, from the perk's template; without a template, nothing is
    // shown.
    static void ShowPerk(engine::Ref<PerkIconView>& view, engine::Object& root, const remote::GamePerk& perk,
                         const foundation::PerkData& data, bool useBigIcon);

    void Describe(engine::Archive& archive) override;

    void SetPerk(const remote::GamePerk& perk, const foundation::PerkData& data);
    void Show(bool useBigIcon);
    void ShowBlocked();

protected:
    virtual void InjectCustomData(const foundation::PerkData& data) {}
    virtual void SetAvailableState() {}
    virtual void SetBlockedState() {}

    remote::GamePerk GamePerk;

private:
    engine::Ref<engine::Image> iconImage;
    engine::Ref<engine::Object> unlockedState, lockedState;
};

}  // namespace framework
