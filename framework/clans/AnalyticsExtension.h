#pragma once

#include <cstdint>
#include <string>

#include "remote/clans/ClanChat.h"

namespace framework {
class IAnalyticsAdapter;
struct PingToSend;

// Analytics events of the clans, their chat and the world chat. Without an adapter, nothing is reported. Example:
// OnJoinToClan(QNGC::Feature<CoreDefaultsFeature>()->AnalyticsAdapter(), clan.Id, clan.Title).
namespace AnalyticsExtension {

// The events below are reported once the service has confirmed the change.
void OnClanCreated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanUpdated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnJoinToClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
// Also reported when the clan ends because its leader leaves.
void OnDisbandClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnLeaveClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanPerkUpgraded(IAnalyticsAdapter* adapter, const std::string& clanId, std::int64_t perkId);
void ReportPlayerPing(IAnalyticsAdapter* adapter, const PingToSend& pingToSend);

// currentCurrencyAmount: the player's crystals. For messages, it is the amount before he has paid; for a sticker, the
// amount after it.
void OnBoughtMessagesForChat(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);
void OnSubscriptionAlertOpen(IAnalyticsAdapter* adapter);
void OnSubscribedFromAlert(IAnalyticsAdapter* adapter);
void OnBuySticker(IAnalyticsAdapter* adapter, double score, const std::string& currentCurrencyAmount);
void OnBuyStickerError(IAnalyticsAdapter* adapter, std::int64_t error);
void ReportChatNickTapped(IAnalyticsAdapter* adapter, remote::ClanChatFeedItemType itemType);

// These counts are totals of everything that the player has ever sent.
void AddClansMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddClanResourceRequestsCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalClanMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddStickerMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);

}  // namespace AnalyticsExtension
}  // namespace framework
