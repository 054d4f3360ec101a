#pragma once

#include <optional>
#include <string>

#include "framework/core/AppController.h"
#include "framework/core/IGameAdapter.h"
#include "game/flow/BonusAddCodeAdapter.h"

namespace game {

// Leads the game's own start, and stands for the game wherever the framework asks for it.
class CoreInit : public framework::AppController, public framework::IGameAdapter {
public:
    void OnCreate() override;
    void OnStart() override;

    std::string PlayerId() const override;
    std::string ConfigVersion() const override;
    std::string Nickname() const override;
    void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                        foundation::Block<> onSuccess, foundation::FailBlock onFail) override;
    void GiveRateReward(double rewardCount) override;
    void RestorePurchases(foundation::Block<> onSuccess, foundation::FailBlock onFail) override;

    framework::BattlePassRewardType CanTakeBattlePassReward(
        int battlePassId, const framework::BattlePassLevelInfo& levelInfo) const override;
    void TakeBattlePassReward(int battlePassId, const framework::BattlePassRewardInfo& rewardInfo) override;
    std::string TakeBattlePassViewAsset(int type, int id) const override;
    std::string TakeBattlePassLocalizationKey(int type, int id) const override;
    void PurchaseBattlePass(int battlePassId, foundation::Block<> onSuccess, foundation::FailBlock onFail) override;

protected:
    engine::Task<foundation::AsyncResult<framework::IGameAdapter*>> InitGame() override;
    void LaunchGame() override;
    void AppPaused() override;
    void AppResumed() override;
    void OnAppQuit() override;

private:
    void OnFocus(bool focused);
    void RemindOfChest();

    std::optional<int> chestReminder;  // scheduled
    BonusAddCodeAdapter bonusCodes;
};

}  // namespace game
