#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/Operation.h"
#include "framework/clans/chat/shared/ChatMessage.h"
#include "framework/clans/chat/shared/ReadChat.h"
#include "remote/clans/ClanChat.h"

namespace framework {
class ClanCore;

namespace clans {
class State;
}

class ClanChat : public ReadChat, public foundation::OperationOwner {
public:
    template <class T = void>
    using Operation = foundation::Operation<T>;

    ClanChat(ClanCore& core, clans::State& state) : core(core), state(state) {}
    void Describe(engine::Archive& save);

    Operation<remote::ClanChatFeed> GetTimeline(int page, std::vector<remote::FeedFilter> filters = {});
    Operation<> SendMessage(ChatMessage message);
    Operation<> SendSticker(std::string stickerId);
    Operation<> PinMessage(std::int64_t timelineId);
    Operation<> UnpinMessage();

private:
    ClanCore& core;
    clans::State& state;
    std::int64_t messagesSent = 0;
};

}  // namespace framework
