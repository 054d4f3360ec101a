/*
 * Declares how a battle pass level can be completed and the function that reports it to analytics.
 */
#pragma once

namespace framework {
class IAnalyticsAdapter;

enum class BattlePassLevelUpMethod { Experience, Skip };

namespace BattlePassAnalyticsExtensions {

void ReportBattlePassUpLevel(IAnalyticsAdapter* analyticsAdapter, int completedLevel, BattlePassLevelUpMethod method);

}  // namespace BattlePassAnalyticsExtensions
}  // namespace framework
