/*
 * Keeps the message allowance of the world chat and the time when the next message may be sent.
 * Free, bought and used messages all pass through AddMessages, which tells the listeners and
 * saves. Its callers therefore change the other saved fields first, so that one save covers them
 * all.
 */
#include "framework/clans/chat/world/GlobalChat.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/translations/TextTable.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/TimeModule.h"

namespace framework {

void GlobalChat::DescribeState(engine::Archive& state) {
    state("msg_cnt", messagesCount)("nxt_msg_time", nextMessageTime)("intrdc", introduced);
    state("txt_mssgs_snt_cnt", TextMessagesSentCount)("cln_mssgs_snt_cnt", ClanMessagesSentCount);
}

bool GlobalChat::HasSubscription() const { return Core.Game().HasSubscription(); }

std::int64_t GlobalChat::TimeTillNextMessage() const { return nextMessageTime - TimeModule::ActualTime(); }

void GlobalChat::AddMessages(int count) {
    messagesCount += count;
    OnMessagesCountChanged.Raise(messagesCount);
    SaveChange();
}

void GlobalChat::SetIntroduced() {
    // exchange returns the old flag, so only the first call gives messages, and the flag is
    // already set when AddMessages saves.
    if (!std::exchange(introduced, true))
        AddMessages(Config.introduceFreeMessages);
}

foundation::Operation<> GlobalChat::TryBuyMessages() {
    // Read before the payment, so that analytics gets the amount the player had before he paid.
    const std::string crystals = Core.Game().CurrencyAmount();
    const auto bought = co_await Core.PayFor(
        {.price = static_cast<double>(Config.buyMessagesPrice),
         .place = PlaceOfSpendResources::BuyGlobalMessages,
         .whatFor = engine::TextTable::Get().Find("CHAT_MESSAGES_COUNT", {Config.buyMessagesCount}),
         .isByGame = true},
        [this] { return TakeMessages(); });
    if (bought.Success())
        AnalyticsExtension::OnBoughtMessagesForChat(ClanCore::Analytics(), crystals);
    co_return bought;
}

// Passed to PayFor as the step that hands over the goods.
foundation::Operation<> GlobalChat::TakeMessages() {
    AddMessages(Config.buyMessagesCount);
    co_return foundation::AsyncResult<>();
}

void GlobalChat::DecreaseMessagesCount() {
    const std::int64_t next = TimeModule::ActualTime() + Config.sendMessageInterval;
    // With an interval of 10, a message at 1000 sets 1010. A second one within the same second
    // gives 1010 again and raises no event.
    if (std::exchange(nextMessageTime, next) != next)
        OnNextMessageTimeChanged.Raise();
    // A subscriber loses nothing, but the call with 0 is still needed: it saves the new time and
    // the sent counters.
    AddMessages(HasSubscription() ? 0 : -1);
}

void GlobalChat::IncrementSentTextMessages() {
    AnalyticsExtension::AddGlobalMessagesCountToUserProfile(ClanCore::Analytics(), ++TextMessagesSentCount);
    DecreaseMessagesCount();
}

void GlobalChat::IncrementSentClanMessages() {
    AnalyticsExtension::AddGlobalClanMessagesCountToUserProfile(ClanCore::Analytics(), ++ClanMessagesSentCount);
    DecreaseMessagesCount();
}

}  // namespace framework
