#pragma once

#include <string>

namespace framework {
class IAnalyticsAdapter;
enum class PVPArenaBattleResult;

// What the arena tells the makers. Without an adapter nobody is told.
namespace AnalyticsExtension {

void PVPEventBattle(IAnalyticsAdapter* adapter, int enemyBattleScore, PVPArenaBattleResult battleResult);
void OnBuyPVPEnergy(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);  // before he pays

}  // namespace AnalyticsExtension
}  // namespace framework
