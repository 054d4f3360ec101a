/*
 * Declares the component behind the badges section of a profile, which is filled again on each
 * SetData call.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class IPlayerProfile;
class PlayerBadgeScroller;

class ProfileBadgesController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    // Switches the owner object on or off too, so callers needn't manage its visibility.
    void SetData(const IPlayerProfile& profile);

private:
    engine::Ref<engine::Text> titleText, badgesFragmentButtonText;
    engine::Ref<engine::Button> badgesFragmentButton;
    engine::Ref<PlayerBadgeScroller> scroller;
};

}  // namespace framework
