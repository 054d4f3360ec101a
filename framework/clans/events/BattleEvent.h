#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "foundation/Operation.h"
#include "framework/clans/Clan.h"
#include "framework/clans/data/ClanParams.h"
#include "framework/clans/events/Battle.h"
#include "framework/clans/events/BattleShare.h"
#include "framework/clans/events/ClanEvent.h"

namespace framework {
class ClanCore;
struct Delivery;

// The clan battle: when it is worth a card, how it stands, and the prizes.
class BattleEvent : public ClanEvent, public foundation::OperationOwner {
public:
    using Defaults = BattleDefaults;

    BattleEvent(ClanCore& core, const Defaults& defaults);
    void DescribeState(engine::Archive& state);

    const Defaults Settings;

    framework::EventType EventType() const override { return framework::EventType::Battle; }
    bool EventInProccess() const override;
    void ExecuteEvent() override { SynchronizeBattle(false); }
    void StopEvent() override;

    void UpdateBattleData(std::int64_t battleId, std::int64_t nextBattleTime, bool haveBattle);
    foundation::Operation<> SynchronizeBattle(bool force);  // an unforced one looks at most every two minutes
    bool IsSynchronizeSuccess() const { return !synchronizeFailed; }
    engine::Event<> OnSynchronizeFinished;  // also after a prize
    engine::Event<> OnBattleFought;         // he has won something in another one than before

    const std::optional<framework::Battle>& Battle() const { return battle; }  // none: there is none, or not yet
    std::int64_t NextBattleTime() const { return nextBattleTime; }             // Unix seconds; -1: unknown
    bool HaveBattle() const { return haveBattle; }
    const std::vector<ClanUserPtr>& LeaderTop() const { return leaderTop; }  // the best players of all its clans
    int TakeRewardPosition() const;                                          // his place there, from 1 on; -1: none

    // For all members, by the final place of their clan.
    bool IsBattleRewardTaken(std::int64_t battleId) const { return own.lastTakenRewardBattleId >= battleId; }
    bool CanTakeBattleReward() const;
    void TakeBattleReward();
    engine::Event<int> OnBattleRewardTaken;  // the place of his clan

    // For the best players.
    bool IsTopRewardTaken(std::int64_t battleId) const { return own.lastTakenTopRewardId >= battleId; }
    bool IsTopRewardPlace(int place) const { return place >= 1 && place <= Settings.numberOfPersonalPrizes; }
    bool IsPlayerOnTop() const { return IsTopRewardPlace(TakeRewardPosition()); }
    bool CanTakeTopReward() const;
    foundation::Operation<> TakeTopReward();
    foundation::Operation<> TakeAll();  // that he has won, before he leaves his clan
    void GiveUp();                      // a battle that goes on without him
    bool IsTopRewardTakeOnProcess() const { return takesTopReward; }

    bool CanWeSendAnalytics() const { return own.lastTopPositionIdInAnalytics < TakeRewardPosition(); }
    void ReplaceLastTopPositionIdInAnalytics() { own.lastTopPositionIdInAnalytics = TakeRewardPosition(); }

private:
    foundation::Operation<> Look();
    foundation::Operation<> Settle(std::int64_t id, std::string clanId);
    foundation::Operation<> SettleUnseen();
    void Note(std::int64_t id, const std::string& clanId);
    void TakeOverFormerNote();
    bool Receive(const Delivery& prize);
    void Remember();
    void CountFought(std::int64_t id);
    void GiveChest(const framework::Battle& of, const std::string& clanId);
    foundation::Operation<> AskForTopReward(std::int64_t id, int place);
    int PlaceAmong(const std::vector<ClanUserPtr>& best) const;

    ClanCore& core;
    std::int64_t battleId = 0, nextBattleTime = -1;
    bool haveBattle = false;
    std::optional<framework::Battle> battle;
    std::vector<ClanUserPtr> leaderTop;
    bool needNotify = false, onSynchronize = false, synchronizeFailed = false, lookAgain = false;
    bool takesTopReward = false;
    std::int64_t lastSynchronizationTime = 0;
    std::map<std::int64_t, std::string>
        unseen;  // clans by battle, for battles that this castle hasn't seen; empty: settled
    BattleShare own;
    std::map<std::string, BattleShare> elsewhere;  // by the mark of other services
};

}  // namespace framework
