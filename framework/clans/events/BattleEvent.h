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
    // unless forced, it asks the service only if the last answer is at least two minutes old
    foundation::Operation<> SynchronizeBattle(bool force);
    bool IsSynchronizeSuccess() const { return !synchronizeFailed; }
    engine::Event<> OnSynchronizeFinished;  // also raised after an attempt to take a prize
    engine::Event<> OnBattleFought;  // the player has won points in a battle; raised at most once for each battle

    const std::optional<framework::Battle>& Battle() const { return battle; }
    // in Unix seconds by TimeModule::ServiceTime; -1: no battle is planned, or none is known
    std::int64_t NextBattleTime() const { return nextBattleTime; }
    bool HaveBattle() const { return haveBattle; }
    const std::vector<ClanUserPtr>& LeaderTop() const { return leaderTop; }
    int TakeRewardPosition() const;  // the player's place in leaderTop, counted from 1; -1 if he isn't in it

    // The battle reward is for all members and depends on their clan's place; the top reward is for the best players.
    bool IsBattleRewardTaken(std::int64_t battleId) const { return own.lastTakenRewardBattleId >= battleId; }
    bool CanTakeBattleReward() const;
    void TakeBattleReward();
    engine::Event<int> OnBattleRewardTaken;  // the argument is the place of the player's clan

    bool IsTopRewardTaken(std::int64_t battleId) const { return own.lastTakenTopRewardId >= battleId; }
    bool IsTopRewardPlace(int place) const { return place >= 1 && place <= Settings.numberOfPersonalPrizes; }
    bool IsPlayerOnTop() const { return IsTopRewardPlace(TakeRewardPosition()); }
    bool CanTakeTopReward() const;
    foundation::Operation<> TakeTopReward();
    // Takes the prizes of the player's last battle; called just before he leaves his clan.
    foundation::Operation<> TakeAll();
    void GiveUp();  // gives up the player's share in a battle that goes on without him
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
    // The player's battles that this save didn't know: the battle's id, and his clan in it. An empty clan means that
    // the battle is settled.
    std::map<std::int64_t, std::string> unseen;
    BattleShare own;
    std::map<std::string, BattleShare> elsewhere;  // the shares at other services; the keys identify those services
};

}  // namespace framework
