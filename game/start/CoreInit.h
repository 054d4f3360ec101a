#pragma once

#include <optional>

#include "framework/start/AppController.h"
#include "game/goods/BonusAddCodeAdapter.h"
#include "game/start/GameAdapter.h"

namespace game {

class CoreInit : public framework::AppController, public GameAdapter {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

protected:
    engine::Task<foundation::AsyncResult<framework::IGameAdapter*>> InitGame() override;
    void LaunchGame() override;
    void AppPaused() override;
    void AppResumed() override;
    void OnAppQuit() override;

private:
    void LoadFirstLaunchTime() const;
    void OnFocus(bool focused);
    void RemindOfChest();

    std::optional<int> chestReminderId;
    BonusAddCodeAdapter bonusCodes;
};

}  // namespace game
