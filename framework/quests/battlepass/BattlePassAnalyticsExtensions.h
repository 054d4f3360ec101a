#pragma once

namespace framework {
class IAnalyticsAdapter;

enum class BattlePassLevelUpMethod { Experience, Skip };

namespace BattlePassAnalyticsExtensions {

// How a level was left behind, for who looks at the numbers.
void ReportBattlePassUpLevel(IAnalyticsAdapter* analyticsAdapter, int completedLevel, BattlePassLevelUpMethod method);

}  // namespace BattlePassAnalyticsExtensions
}  // namespace framework
