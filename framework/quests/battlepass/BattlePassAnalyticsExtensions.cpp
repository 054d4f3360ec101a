/*
 * Reports a completed battle pass level as nested event parameters, built from the inside out.
 * Level 3 reached by skipping gives "up_level" > "3" > "hard"; reached by experience, it ends in
 * "xp".
 */
#include "framework/quests/battlepass/BattlePassAnalyticsExtensions.h"

#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework::BattlePassAnalyticsExtensions {

void ReportBattlePassUpLevel(IAnalyticsAdapter* analyticsAdapter, int completedLevel, BattlePassLevelUpMethod method) {
    const EventParameters way{{method == BattlePassLevelUpMethod::Skip ? "hard" : "xp", true}};
    const EventParameters level{{std::to_string(completedLevel), way}};
    // Without an adapter the event is dropped.
    if (analyticsAdapter)
        analyticsAdapter->PostEvent("battle_pass", {{"up_level", level}}, {.currentSession = true});
}

}  // namespace framework::BattlePassAnalyticsExtensions
