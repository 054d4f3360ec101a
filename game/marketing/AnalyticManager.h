/*
 * Declares the game's single point for reporting to analytics: tutorial, lobby, shop, chests,
 * upgrades, fights and the user profile. Callers pass plain game data, and the methods choose
 * event names and keys. They are const and keep no state here, reading what else they need from
 * the saves, the game data and the current battle.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Json.h"
#include "game/common/Singleton.h"

namespace game {
class IPerk;
class InfoUpgrade;
class ModelSpawnMapObject;
enum class GameOverStatus;

class AnalyticManager : public Singleton<AnalyticManager> {
public:
    // The names of these values are sent as keys, so renaming one splits its statistics.
    enum class TypeChestOpen { ads_chest, daily_chest, win_chest, sub_chest };
    // Sent by name, too, as the key under the event's source.
    enum class BuySomeForCrystal {
        buy_win_wood_chest,
        buy_win_silver_chest,
        buy_win_gold_chest,
        buy_daily_chest,
        speed_up_win_chest,
        gold_1,
        gold_2,
        gold_3,
        units,
        skip_bp_level
    };

    static int Day();  // full days since the first launch

    void SendTutorialGuyText(const std::string& text) const;
    // A skipped tutorial sends the same event as a finished one, but with an extra parameter.
    void TutorialEnded(bool skip) const;
    void CheckSendRetentionFB() const {}

    void SendQuickGameStarted(bool isEnemyAwait) const;
    void SendQuickGameCanceled() const;
    void SendQuickGameFailed() const;
    void SendCustomGameCreated() const;
    void SendCustomGameClosed(bool anyoneJoined) const;

    void SendShopOpened() const;
    // idUnit is read for the kind "units" alone, so the other kinds can leave the default.
    void SendBuySomeForCrystals(BuySomeForCrystal kind, std::int64_t amount, int idUnit = -1) const;
    // isOpenByCrystal is reported for win_chest and ignored for the other types.
    void SendChestOpenAnalytic(TypeChestOpen type, std::int64_t id, bool isOpenByCrystal = false) const;

    // Call these after the upgrade.
    void SendUpgradeTownhallAnalytics(const InfoUpgrade& upgrade) const;
    // Serves towers as well; the model's category decides which event is sent.
    void SendUpgradeUnitAnalytic(const ModelSpawnMapObject& unit, const InfoUpgrade& upgrade) const;
    void SendPerkUpgradeAnalytics(const IPerk& perk) const;

    // These report the end of a battle; the last one is for battles against the computer in all other modes.
    void SendQuickGameAnalytic(bool isWin, GameOverStatus status) const;
    void SendCustomGameAnalytic(bool isWin, GameOverStatus status) const;
    void SendMapGameAnalytic(bool isWin, GameOverStatus status) const;
    void SendCompleteGameAnalytic(bool isWin, GameOverStatus status, const std::string& botName) const;

    void SendReportUserProfile() const;

private:
    // The kind becomes the key below the common event complete_fights, which keeps the modes
    // apart.
    static void SendFight(const char* kind, bool isWin, GameOverStatus status, const std::string& botName);
};

}  // namespace game
