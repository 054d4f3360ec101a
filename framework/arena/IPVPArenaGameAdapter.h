#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "foundation/Block.h"
#include "remote/gameserver/Arena.h"
#include "remote/gameserver/Player.h"

namespace framework {

class IPVPArenaEnergyRestorer {
public:
    virtual ~IPVPArenaEnergyRestorer() = default;

    virtual bool CanRestoreWithAds() const { return false; }
    virtual bool AdsAvailable() const { return false; }
    virtual void TryToLoadAds() {}
    engine::Event<> AdsBecomeAvailable;
    virtual void ShowAds(foundation::Block<> onSuccess, foundation::FailBlock onFail) { onFail(-1, {}); }

    virtual bool CanRestoreWithHardCurrency() const { return false; }
    virtual double GetHardCurrencyPrice(int purchasesLeft) const { return 0; }

    virtual bool CanRestoreWithShopPurchase() const { return false; }
    virtual std::string ShopPurchasePrice() const { return {}; }  // with the currency, as the phone's store formats it
    engine::Event<> PriceUpdated;
    virtual void PurchaseShopItem(foundation::Block<> onSuccess, foundation::FailBlock onFail) { onFail(-1, {}); }
};

// An attack on the player, who didn't take part in the battle himself.
struct PVPArenaOfflineBattleItem {
    remote::PVPArenaOfflineBattle Battle;
    remote::ServerPlayer Player;  // the attacker
};

class IPVPArenaGameAdapter {
public:
    virtual ~IPVPArenaGameAdapter() = default;
    virtual IPVPArenaEnergyRestorer* EnergyRestorer() { return nullptr; }
    virtual void StartBattle() = 0;
    // Gives the player the chest that he has earned.
    virtual void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock onFail) = 0;
    virtual void CollectLeagueReward(int league) {}
    virtual void OpenLeagueRewardScreen(int league) {}
    virtual void OpenBattleHistoryScreen() = 0;
    virtual bool OpenOfflineBattlesScreen(const std::vector<PVPArenaOfflineBattleItem>& battles) {
        return false;  // false: the attacks weren't shown
    }
    // empty: the framework's own name is used
    virtual std::string GetLeagueName(int league) const { return {}; }
    // the name as it is used within a sentence
    virtual std::string GetLeagueParameterName(int league) const { return {}; }
};

}  // namespace framework
