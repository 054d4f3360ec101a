#pragma once

#include "engine/base/Event.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/data/ClanParams.h"

namespace framework {

// What the player may still say to the world. His device counts it; the service keeps the pause between two messages.
class GlobalChat : public ClanModule {
public:
    GlobalChat(ClanCore& core, const GlobalChatConfig& config) : ClanModule(core), Config(config) {}

    std::string SaveKey() const override { return "glbcht"; }
    void DescribeState(engine::Archive& state) override;

    const GlobalChatConfig Config;

    bool HasSubscription() const;
    bool HasMessages() const { return HasSubscription() || messagesCount > 0; }
    std::int64_t MessagesCount() const { return messagesCount; }
    std::int64_t TimeTillNextMessage() const;  // seconds
    bool Introduced() const { return introduced; }

    void SetIntroduced();  // with some messages as a welcome
    foundation::Operation<> TryBuyMessages();
    void IncrementSentTextMessages();  // the service has taken one
    void IncrementSentClanMessages();

    engine::Event<std::int64_t> OnMessagesCountChanged;
    engine::Event<> OnNextMessageTimeChanged;

private:
    void DecreaseMessagesCount();
    void AddMessages(int count);
    foundation::Operation<> TakeMessages();

    int messagesCount = 0, TextMessagesSentCount = 0, ClanMessagesSentCount = 0;
    std::int64_t nextMessageTime = 0;  // Unix seconds
    bool introduced = false;
};

}  // namespace framework
