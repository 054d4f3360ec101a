#pragma once

#include <string>

#include "foundation/Operation.h"
#include "framework/clans/chat/shared/ChatMessage.h"
#include "framework/clans/chat/shared/ReadChat.h"
#include "remote/clans/WorldChat.h"

namespace framework {
class ClanCore;

namespace clans {
class State;
}

// Loads the world chat and writes to it. GlobalChat counts how many messages the player may still write.
class WorldChat : public ReadChat, public foundation::OperationOwner {
public:
    template <class T = void>
    using Operation = foundation::Operation<T>;

    WorldChat(ClanCore& core, clans::State& state) : core(core), state(state) {}
    void Describe(engine::Archive& save);

    Operation<remote::GlobalChatFeed> GetGlobalTimeline(int page);
    Operation<remote::GlobalChatFeed> GetRegionTimeline(int page, std::string country);
    Operation<> SendGlobalChatMessage(std::string country, ChatMessage message);
    Operation<> SendClan(std::string country, std::string message);  // sends an advertisement for the player's clan

private:
    ClanCore& core;
    clans::State& state;
};

}  // namespace framework
