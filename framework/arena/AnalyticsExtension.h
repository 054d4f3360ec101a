#pragma once

#include <string>

namespace framework {
class IAnalyticsAdapter;
enum class PVPArenaBattleResult;

// Analytics events of the arena. Without an adapter, nothing is reported.
namespace AnalyticsExtension {

void PVPEventBattle(IAnalyticsAdapter* adapter, int enemyBattleScore, PVPArenaBattleResult battleResult);
void OnBuyPVPEnergy(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);  // before the player pays

}  // namespace AnalyticsExtension
}  // namespace framework
