#include "framework/arena/AnalyticsExtension.h"

#include "foundation/DateUtils.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework::AnalyticsExtension {

static const char* NameOf(PVPArenaBattleResult result) {
    return result == PVPArenaBattleResult::Win ? "win" : result == PVPArenaBattleResult::Lose ? "lose" : "quit";
}

void PVPEventBattle(IAnalyticsAdapter* adapter, int enemyBattleScore, PVPArenaBattleResult battleResult) {
    const EventParameters fight{{"pvp_score", enemyBattleScore}, {NameOf(battleResult), nullptr}};
    if (adapter)
        adapter->PostEvent("pvp_event_fight", {{"start_fight_against", fight}}, {});
}

void OnBuyPVPEnergy(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount) {
    const int day = foundation::DateUtils::SecondsToFullDays(static_cast<double>(TimeModule::TotalTime()));
    const std::int64_t session = QNGC::Feature<CoreDefaultsFeature>()->SessionsCount();
    const EventParameters energy{{"day", std::to_string(day)},
                                 {"session", std::to_string(session)},
                                 {"current_crystals", currentCurrencyAmount}};
    if (adapter)
        adapter->PostEvent("buy_energy_pvp_event", {{"energy_5", energy}}, {});
}

}  // namespace framework::AnalyticsExtension
