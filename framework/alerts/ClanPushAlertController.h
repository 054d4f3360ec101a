/*
 * Declares the window where the player allows notifications, and its help window. ShowState copies
 * the phone's setting to the toggle at the start and again after each return to the game.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/alerts/ClanPushAlert.h"

namespace engine {
class Button;
class Toggle;
}  // namespace engine

namespace framework {

class ClanPushAlertController : public ClosableAlertController<ClanPushAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> pushButton;
    engine::Ref<engine::Toggle> pushToggle;

private:
    void AskPhone();
    // A task, because it waits half a second before it reads the setting.
    engine::Task<> LookAgain();
    void ShowState();
};

// Adds nothing, but gives the help window a class that can be registered.
class ClanPushDescriptionAlertController : public ClosableAlertController<ClanPushDescriptionAlert> {};

}  // namespace framework
