#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "framework/clans/chat/clan/PushesCheckHandler.h"
#include "framework/clans/panels/widgets/UniversalCustomDropdown.h"
#include "remote/clans/Clan.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {

// The bell button. It opens a list in which the player chooses what the clan may send him notifications about. If his
// device doesn't allow the game any notifications, it first offers to change that.
class PushSettingsController : public engine::Component, public ICustomDropdownCheck {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override { ShowState(); }

    void ShowButton();
    void CloseButton();
    bool CheckDropDownButton() override;

private:
    void ShowState();

    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Button> disabledPushesButton;
    PushesCheckHandler handler;
    std::unique_ptr<UniversalCustomDropdown<remote::PushType>> customDropdown;
};

}  // namespace framework
