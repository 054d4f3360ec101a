#pragma once

#include "engine/base/Event.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/data/ClanParams.h"

namespace framework {

// Counts how many messages the player may still write in the world chat. He gets some for free and can buy more; with a
// subscription there is no limit. The pause between two messages is also enforced by the service.
class GlobalChat : public ClanModule {
public:
    GlobalChat(ClanCore& core, const GlobalChatConfig& config) : ClanModule(core), Config(config) {}

    std::string SaveKey() const override { return "glbcht"; }
    void DescribeState(engine::Archive& state) override;

    const GlobalChatConfig Config;

    bool HasSubscription() const;
    bool HasMessages() const { return HasSubscription() || messagesCount > 0; }
    std::int64_t MessagesCount() const { return messagesCount; }
    std::int64_t TimeTillNextMessage() const;  // in seconds; 0 or less: the pause between two messages is over
    bool Introduced() const { return introduced; }

    void SetIntroduced();  // call it when the player starts to use the chat; the first call gives him free messages
    foundation::Operation<> TryBuyMessages();
    // Call these when the service has accepted a text or an advertisement. Each starts the pause and, without a
    // subscription, uses up one message.
    void IncrementSentTextMessages();
    void IncrementSentClanMessages();

    engine::Event<std::int64_t> OnMessagesCountChanged;
    engine::Event<> OnNextMessageTimeChanged;

private:
    void DecreaseMessagesCount();
    void AddMessages(int count);
    foundation::Operation<> TakeMessages();

    int messagesCount = 0, TextMessagesSentCount = 0, ClanMessagesSentCount = 0;
    std::int64_t nextMessageTime = 0;  // the end of the pause, in Unix seconds
    bool introduced = false;
};

}  // namespace framework
