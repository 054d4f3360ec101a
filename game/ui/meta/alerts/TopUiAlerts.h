#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/uikit/Window.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Canvas;
}

namespace game {
class InfoUpgrade;
class ModelMapObject;
class ModelSpawnMapObject;

// The menu's own alerts, in front of its windows.
class TopUiAlerts : public MonoSingleton<TopUiAlerts> {
public:
    void OnStart() override;

    // Calls `onConfirm` at once if there is a free place for a chest that the player may win. Otherwise, first asks
    // him whether he wants to fight anyway.
    void ShowConfirmFight(const std::function<void()>& onConfirm);
    void ShowInfoChestAlert(int chestId, const std::function<void()>& onClose = {});
    void ShowSpeedUpChestAlert(int place, bool isFromLock);
    void ShowAlertBuyMap();
    void ShowAlertTowersAvailable();
    void ShowAlertSlot(const ModelSpawnMapObject& model);
    void ShowAlertUpgrade(const InfoUpgrade& model, int age);
    void ShowAlertUnitInfo(const ModelSpawnMapObject& model);
    void ShowAgeAlert(const std::string& title, std::vector<const ModelMapObject*> listCards);
    void ShowConfirmCrystalAlert(int price, const std::function<void()>& confirm, const std::string& whatFor = {});

    void AddAlert(framework::Window& alert) { openAlertsStack.emplace_back(&alert); }
    void CloseLastOpenAlert();  // closes the newest open alert among those passed to AddAlert
    bool IsShown() const;

private:
    engine::Canvas& Canvas() const;
    template <class T>
    T& Show(const std::string& name) {
        return *OpenWithQuietMusic(name).Get<T>();
    }
    engine::Object& OpenWithQuietMusic(const std::string& name);
    engine::Object& Open(const std::string& name);
    void DisableCanvasWhenUnused() const;

    std::vector<engine::Ref<framework::Window>> openAlertsStack;
};

}  // namespace game
