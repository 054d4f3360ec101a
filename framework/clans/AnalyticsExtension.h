#pragma once

#include <cstdint>
#include <string>

#include "remote/clans/ClanChat.h"

namespace framework {
class IAnalyticsAdapter;
struct PingToSend;

// What clans, their chat and the global one tell the makers. Without an adapter nobody is told:
// OnJoinToClan(QNGC::Feature<CoreDefaultsFeature>()->AnalyticsAdapter(), clan.Id, clan.Title).
namespace AnalyticsExtension {

// Once the service has confirmed it.
void OnClanCreated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanUpdated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnJoinToClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnDisbandClan(IAnalyticsAdapter* adapter, const std::string& clanId,
                   const std::string& clanName);  // also when its leader leaves
void OnLeaveClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanPerkUpgraded(IAnalyticsAdapter* adapter, const std::string& clanId, std::int64_t perkId);
void ReportPlayerPing(IAnalyticsAdapter* adapter, const PingToSend& pingToSend);

// The amounts are what the game says of the player's crystals.
void OnBoughtMessagesForChat(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);  // before he pays
void OnSubscriptionAlertOpen(IAnalyticsAdapter* adapter);
void OnSubscribedFromAlert(IAnalyticsAdapter* adapter);
void OnBuySticker(IAnalyticsAdapter* adapter, double score, const std::string& currentCurrencyAmount);  // after it
void OnBuyStickerError(IAnalyticsAdapter* adapter, std::int64_t error);
void ReportChatNickTapped(IAnalyticsAdapter* adapter, remote::ClanChatFeedItemType itemType);

// All that he has ever sent.
void AddClansMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddClanResourceRequestsCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalClanMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddStickerMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);

}  // namespace AnalyticsExtension
}  // namespace framework
