/*
 * Opens the menu's alerts as children of one canvas and hands them their data. Open enables the
 * canvas, and a delayed check after a closing disables it when no alert is left.
 * CloseLastOpenAlert works back from the newest entry of a stack of alerts. An alert's fields are
 * set right after it is opened, because its OnStart reads them. OnStart here also routes the
 * menu's question before a fight to ShowConfirmFight.
 */
#include "game/ui/meta/alerts/TopUiAlerts.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/objects/Scenes.h"
#include "engine/tweens/Animate.h"
#include "framework/uikit/Appear.h"
#include "game/common/SoundManager.h"
#include "game/goods/chests/MenuChests.h"
#include "game/progress/Lessons.h"
#include "game/start/MenuScene.h"
#include "game/ui/meta/alerts/AlertAgeAvailable.h"
#include "game/ui/meta/alerts/AlertConfirmBuyForCrystal.h"
#include "game/ui/meta/alerts/AlertInfoChest.h"
#include "game/ui/meta/alerts/AlertToFight.h"
#include "game/ui/meta/alerts/AlertUnitInfo.h"
#include "game/ui/meta/chests/SpeedUpChestAlert.h"
#include "game/ui/meta/houses/AlertSlotAvailable.h"
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"

namespace game {

using framework::Window;

void TopUiAlerts::OnStart() {
    DisableCanvasWhenUnused();
    for (const engine::Object* top : engine::Scenes::Get().Active()->Roots())
        if (auto* menu = top->Get<MenuScene>())
            menu->ConfirmFight = [alerts = engine::Ref(this)](const std::function<void()>& begin) {
                alerts ? alerts->ShowConfirmFight(begin) : begin();
            };
}

engine::Canvas& TopUiAlerts::Canvas() const { return *Owner()->Get<engine::Canvas>(); }

bool TopUiAlerts::IsShown() const {
    return std::ranges::any_of(Owner()->Children(), [](const engine::Object* alert) {
        // Children that aren't windows are passed over.
        const auto* window = alert->Get<Window>();
        return window && window->IsOpen();
    });
}

void TopUiAlerts::DisableCanvasWhenUnused() const { Canvas().SetEnabled(IsShown()); }

engine::Object& TopUiAlerts::Open(const std::string& name) {
    engine::Object& alert = Window::Open(name, Owner());
    Canvas().SetEnabled(true);
    alert.Get<Window>()->onClose.Connect(this, [this] {  // the alert fades out before the canvas is disabled
        // IsShown is evaluated only after the fade, so an alert opened in the meantime keeps the
        // canvas enabled.
        engine::Later(this, framework::fadeTime, [this] { DisableCanvasWhenUnused(); }).RealTime();
    });
    return alert;
}

engine::Object& TopUiAlerts::OpenWithQuietMusic(const std::string& name) {
    engine::Object& alert = Open(name);
    SoundManager::Get()->ToHalfLoud();
    auto* window = alert.Get<Window>();
    window->onClose.Connect(window, [alerts = engine::Ref(this)] {  // also called when the whole menu is destroyed
        // The music stays quiet while another alert is open. The Ref is tested first, because this
        // component may be gone before the window.
        if (!SoundManager::IsNull() && !(alerts && alerts->IsShown()))
            SoundManager::Get()->ToNormal();
    });
    return alert;
}

// Closes at most one alert. Entries whose window is gone or already closed are dropped on the way:
// with A open and a closed B on top of it, B is popped and A is closed.
void TopUiAlerts::CloseLastOpenAlert() {
    while (!openAlertsStack.empty()) {
        const engine::Ref<Window> last = openAlertsStack.back();
        // Popped before Close, so that handlers of onClose find the stack without this alert.
        openAlertsStack.pop_back();
        if (last && last->IsOpen())
            return last->Close();
    }
}

void TopUiAlerts::ShowConfirmFight(const std::function<void()>& onConfirm) {
    // With room for a chest there is nothing to ask, and the fight begins at once.
    if (MenuChests::HasRoom())
        return onConfirm();
    auto& alert = *Open("houses/FightAlert").Get<AlertToFight>();
    AddAlert(*Window::Of(alert));
    // CloseLastOpenAlert closes the newest open alert on the stack, so that must be this one.
    // onConfirm is copied into the handler, because the caller's function may be gone when the
    // player answers.
    alert.onConfirm.Connect(this, [this, onConfirm](bool isFight) {
        CloseLastOpenAlert();
        if (isFight)
            onConfirm();
    });
}

void TopUiAlerts::ShowInfoChestAlert(int chestId, const std::function<void()>& onClose) {
    if (Lessons::Get().isPlaying)  // the alert would hide what the tutorial points at
        return;
    auto& alert = *Open("store/ChestInfo").Get<AlertInfoChest>();
    alert.chestId = chestId;
    if (onClose)
        Window::Of(alert)->onClose.Connect(this, onClose);
}

void TopUiAlerts::ShowSpeedUpChestAlert(int place, bool isFromLock) {
    if (Lessons::Get().isPlaying)  // the tutorial's chest is ready in a moment, and the alert would cover it
        return;
    auto& alert = *Open("store/SpeedUp").Get<SpeedUpChestAlert>();
    alert.place = place;
    alert.IsFromLock = isFromLock;
}

// Opened without AddAlert, so CloseLastOpenAlert doesn't reach it.
void TopUiAlerts::ShowAlertBuyMap() { Open("houses/MapAlert"); }

void TopUiAlerts::ShowAlertTowersAvailable() { AddAlert(Show<Window>("houses/TowersAlert")); }

void TopUiAlerts::ShowAlertSlot(const ModelSpawnMapObject& model) {
    auto& alert = Show<AlertSlotAvailable>("houses/SlotAlert");
    alert.Model = &model;
    AddAlert(*Window::Of(alert));
}

void TopUiAlerts::ShowAlertUpgrade(const InfoUpgrade& model, int age) {
    auto& alert = Show<AlertUpgradeAvailable>("houses/UpgradeAlert");
    alert.UpgradeModel = &model;
    alert.age = age;
    AddAlert(*Window::Of(alert));
}

void TopUiAlerts::ShowAlertUnitInfo(const ModelSpawnMapObject& model) {
    auto& alert = Show<AlertUnitInfo>("houses/UnitAlert");
    // Only the address is kept, so the model must exist until the alert's OnStart has read it.
    alert.Model = &model;
    AddAlert(*Window::Of(alert));
}

void TopUiAlerts::ShowAgeAlert(const std::string& title, std::vector<const ModelMapObject*> listCards) {
    auto& alert = Show<AlertAgeAvailable>("houses/AgeAlert");
    alert.AgeNum = title;
    alert.ListAvailableCards = std::move(listCards);
    AddAlert(*Window::Of(alert));
}

void TopUiAlerts::ShowConfirmCrystalAlert(int price, const std::function<void()>& confirm, const std::string& whatFor) {
    auto& alert = Show<AlertConfirmBuyForCrystal>("houses/CrystalConfirm");
    alert.Price = price;
    alert.WhatFor = whatFor;
    // Raised by the buy button; if the alert is closed in another way, confirm isn't called.
    alert.onConfirm.Connect(this, confirm);
    AddAlert(*Window::Of(alert));
}

}  // namespace game
