#include "framework/clans/AnalyticsExtension.h"

#include <utility>

#include "engine/base/Enums.h"
#include "framework/clans/PingToSend.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework::AnalyticsExtension {

namespace {

void Post(IAnalyticsAdapter* adapter, const char* name, EventParameters parameters = {}, AdditionalProps more = {}) {
    if (adapter)
        adapter->PostEvent(name, std::move(parameters), more);
}

void Count(IAnalyticsAdapter* adapter, const char* key, std::int64_t count) {
    if (adapter)
        adapter->AddNumberToUserProfile(key, static_cast<double>(count));
}

EventParameters CreateClanData(const std::string& clanId, const std::string& clanName) {
    return {{"clan_id", clanId}, {"clan_name", clanName}};
}

EventParameters CreateCurrencyData(const std::string& currencyAmount) { return {{"current_crystals", currencyAmount}}; }

}  // namespace

void OnClanCreated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName) {
    Post(adapter, "qngc_clans_clan_created", CreateClanData(clanId, clanName));
}

void OnClanUpdated(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName) {
    Post(adapter, "qngc_clans_clan_updated", CreateClanData(clanId, clanName));
}

void OnJoinToClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName) {
    Post(adapter, "qngc_clans_join_clan", CreateClanData(clanId, clanName));
}

void OnDisbandClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName) {
    Post(adapter, "qngc_clans_disband_clan", CreateClanData(clanId, clanName));
}

void OnLeaveClan(IAnalyticsAdapter* adapter, const std::string& clanId, const std::string& clanName) {
    Post(adapter, "qngc_clans_leave_clan", CreateClanData(clanId, clanName));
}

void OnClanPerkUpgraded(IAnalyticsAdapter* adapter, const std::string& clanId, std::int64_t perkId) {
    Post(adapter, "clan_put_in_upgrade_point", {{"clan_id", clanId}, {"id_perk", perkId}});
}

void ReportPlayerPing(IAnalyticsAdapter* adapter, const PingToSend& pingToSend) {
    Post(adapter, "player_ping",
         {{"ping_sender_nick", pingToSend.SenderNick},
          {"pinged_player_id", pingToSend.PlayerId},
          {"pinged_player_nick", pingToSend.PlayerNick},
          {"clan_id", pingToSend.ClanId},
          {"clan_name", pingToSend.ClanTitle}});
}

void OnBoughtMessagesForChat(IAnalyticsAdapter* adapter, const std::string& currentCurrencyAmount) {
    Post(adapter, "buy_messages_for_chat", CreateCurrencyData(currentCurrencyAmount));
}

void OnSubscriptionAlertOpen(IAnalyticsAdapter* adapter) { Post(adapter, "open_alert_with_sub_about_new_messages"); }
void OnSubscribedFromAlert(IAnalyticsAdapter* adapter) { Post(adapter, "subscribe_from_alert_about_new_messages"); }

void OnBuySticker(IAnalyticsAdapter* adapter, double score, const std::string& currentCurrencyAmount) {
    EventParameters parameters = CreateCurrencyData(currentCurrencyAmount);
    parameters.Add("wave", score);
    Post(adapter, "buy_stickers", std::move(parameters), {.day = true, .currentSession = true});
}

void OnBuyStickerError(IAnalyticsAdapter* adapter, std::int64_t error) {
    Post(adapter, "error_buy_stickers", {{"error", error}});
}

void ReportChatNickTapped(IAnalyticsAdapter* adapter, remote::ClanChatFeedItemType itemType) {
    Post(adapter, "tap_on_nick", {{"message_type", engine::NameOf(itemType)}});
}

void AddClansMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count) {
    Count(adapter, "clan_chat_messages", count);
}

void AddClanResourceRequestsCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count) {
    Count(adapter, "resource_requests", count);
}

void AddGlobalMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count) {
    Count(adapter, "global_chat_messages", count);
}

void AddGlobalClanMessagesCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count) {
    Count(adapter, "global_chat_clans_sent", count);
}

void AddStickerMessageCountToUserProfile(IAnalyticsAdapter* adapter, std::int64_t count) {
    Count(adapter, "stickers_sent", count);
}

}  // namespace framework::AnalyticsExtension
