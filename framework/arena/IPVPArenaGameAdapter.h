#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "foundation/Block.h"
#include "remote/gameserver/Arena.h"
#include "remote/gameserver/Player.h"

namespace framework {

// The ways in which a game restores energy for its arena. Games that don't restore energy have no such class.
class IPVPArenaEnergyRestorer {
public:
    virtual ~IPVPArenaEnergyRestorer() = default;

    // The functions CanRestore... return true if the game offers this way to restore energy.
    virtual bool CanRestoreWithAds() const { return false; }
    virtual bool AdsAvailable() const { return false; }  // true if an ad can be shown at once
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

// An attack on the player while he was away.
struct PVPArenaOfflineBattleItem {
    remote::PVPArenaOfflineBattle Battle;
    remote::ServerPlayer Player;  // the attacker
};

// The functions that the arena needs from the game. A game overrides those for features that it has.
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
    // empty if the game has no names of its own for leagues
    virtual std::string GetLeagueName(int league) const { return {}; }
    // the name as it is used within a sentence
    virtual std::string GetLeagueParameterName(int league) const { return {}; }
};

}  // namespace framework
