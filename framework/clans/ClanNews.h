#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Operation.h"
#include "remote/clans/Clans.h"

namespace framework {
class ClanCore;

// Notices what other players do: a short request asks for counters, and only what has changed is loaded.
class ClanNews : public engine::Referable, public foundation::OperationOwner {
public:
    explicit ClanNews(ClanCore& core) : core(core) {}

    // Asks the service for news, at most every few seconds. So screens may call it as often as they like.
    void Look();

    // Raised when there are new messages. A chat sets the flag to true if it is open and shows its newest messages;
    // otherwise the new ones count as unread.
    engine::Event<bool&> OnClanChat, OnWorldChat;
    engine::Event<> OnCups;    // members of the player's clan have won or lost cups
    engine::Event<> OnReturn;  // the service answers again after a failure

private:
    foundation::Operation<> Ask();
    foundation::Operation<> Hear(remote::ClanCounters now);

    ClanCore& core;
    remote::ClanCounters known;
    double asked = -60;  // when the service was last asked, in real time
    // When the whole state may be loaded again, by TimeModule::ActualTime. Only used while the short request fails.
    std::int64_t nextValidation = 0;
    bool asks = false, isSilent = false;
};

}  // namespace framework
