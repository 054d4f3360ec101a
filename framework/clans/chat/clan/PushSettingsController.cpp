/*
 * Lets the player choose which of the clan's notifications he gets. The dropdown reads and changes
 * the choice through PushesCheckHandler, which sends it to the service and then announces the
 * current status. Before the list is used, CheckDropDownButton looks at the device's permission.
 * If it is missing, a hint button appears along with a blocker, and a tap on either closes both.
 */
#include "framework/clans/chat/clan/PushSettingsController.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Notifications.h"
#include "engine/picture/Material.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ClanPushAlert.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanMembers.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Appear.h"

namespace framework {

int PushesCheckHandler::Status() const {
    const auto& user = ClanCore::Get().State.User();
    // A player who has no clan user counts as having notifications disabled.
    return static_cast<int>(user ? user->PushesStatus : remote::PushType::Disabled);
}

foundation::Operation<> PushesCheckHandler::Switch(int next) {
    const foundation::AsyncResult<> switched =
        co_await ClanCore::Get().Members->SwitchPushes(static_cast<remote::PushType>(next));
    // Raised after a failure too, so that listeners return to the status that really applies
    // rather than the one just tapped.
    OnStatusUpdated.Raise(Status());
    co_return switched;
}

void PushSettingsController::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Hint", disabledPushesButton);
}

void PushSettingsController::OnStart() {
    const ClanCore& core = ClanCore::Get();
    Owner()->SetActive(core.Params.pushToggleEnabled);
    std::vector<UniversalCustomDropdownOption<remote::PushType>> options;
    // The choices and their texts come from the configuration, so a game can offer fewer of them.
    for (const PushConfig::Option& option : core.Configuration->pushConfiguration.optionsList)
        options.push_back({option.index, option.optionKey});
    auto& list = *Owner()->Get<UniversalCustomDropdownSettings>();
    customDropdown = std::make_unique<UniversalCustomDropdown<remote::PushType>>(*this, list, handler, options);
    list.blockerButton->onClick.Connect(this, &PushSettingsController::CloseButton);
    disabledPushesButton->onClick.Connect(this, [this] {
        CloseButton();
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<ClanPushAlert>());
    });
}

void PushSettingsController::ShowState() { icon->greyed = !engine::Notifications::Get().Allowed(); }

bool PushSettingsController::CheckDropDownButton() {
    // The permission can change in the device's settings while the chat is open, so the icon is
    // refreshed at each check, too.
    ShowState();
    if (engine::Notifications::Get().Allowed())
        return true;
    ShowButton();
    return false;
}

void PushSettingsController::ShowButton() {
    Owner()->Get<UniversalCustomDropdownSettings>()->blockerButton->Owner()->SetActive(true);
    Appear(*disabledPushesButton->Owner());
}

void PushSettingsController::CloseButton() {
    // Both the blocker and the hint call this. The check keeps a repeated call from starting the
    // disappearance again.
    if (!disabledPushesButton->Owner()->IsActiveSelf())
        return;
    Owner()->Get<UniversalCustomDropdownSettings>()->blockerButton->Owner()->SetActive(false);
    Disappear(*disabledPushesButton->Owner());
}

}  // namespace framework
