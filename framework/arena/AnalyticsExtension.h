#pragma once

#include <string>

namespace framework {
class IAnalyticsAdapter;
enum class PVPArenaBattleResult;

namespace AnalyticsExtension {

void PVPEventBattle(IAnalyticsAdapter* adapter, int enemyBattleScore, PVPArenaBattleResult battleResult);
// currentCurrencyAmount: the player's crystals before he has paid
void OnBuyPVPEnergy(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);

}  // namespace AnalyticsExtension
}  // namespace framework
