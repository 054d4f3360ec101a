#pragma once

namespace framework {
class IAnalyticsAdapter;

enum class BattlePassLevelUpMethod { Experience, Skip };

namespace BattlePassAnalyticsExtensions {

// Reports to analytics how the player completed a level.
void ReportBattlePassUpLevel(IAnalyticsAdapter* analyticsAdapter, int completedLevel, BattlePassLevelUpMethod method);

}  // namespace BattlePassAnalyticsExtensions
}  // namespace framework
