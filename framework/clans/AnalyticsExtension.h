#pragma once

#include <cstdint>
#include <string>

#include "remote/clans/ClanChat.h"

namespace framework {
class IAnalyticsAdapter;
struct PingToSend;

// Analytics events of the clans and chats. adapter: null if the game reports no analytics.
namespace AnalyticsExtension {

void OnClanCreated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanUpdated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnJoinToClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnDisbandClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnLeaveClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName);
void OnClanPerkUpgraded(IAnalyticsAdapter* adapter, const std::string& clanId, std::int64_t perkId);
void ReportPlayerPing(IAnalyticsAdapter* adapter, const PingToSend& pingToSend);

// currentCurrencyAmount: the player's crystals before he has paid for messages, but after he has paid for a sticker.
void OnBoughtMessagesForChat(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount);
void OnSubscriptionAlertOpen(IAnalyticsAdapter* adapter);
void OnSubscribedFromAlert(IAnalyticsAdapter* adapter);
void OnBuySticker(IAnalyticsAdapter* adapter, double score, const std::string& currentCurrencyAmount);
void OnBuyStickerError(IAnalyticsAdapter* adapter, std::int64_t error);
void ReportChatNickTapped(IAnalyticsAdapter* adapter, remote::ClanChatFeedItemType itemType);

// count: how many the player has sent in all
void AddClansMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddClanResourceRequestsCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddGlobalClanMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);
void AddStickerMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count);

}  // namespace AnalyticsExtension
}  // namespace framework
