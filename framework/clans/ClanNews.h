#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Operation.h"
#include "remote/clans/Clans.h"

namespace framework {
class ClanCore;

// Hears within seconds of what others do: a short question tells whether something has changed, and only then the rest
// is asked for.
class ClanNews : public engine::Referable, public foundation::OperationOwner {
public:
    explicit ClanNews(ClanCore& core) : core(core) {}

    void Look();  // whoever shows something of it calls this as often as he likes

    // There are new words. A chat that shows them sets the flag; else the badges count them.
    engine::Event<bool&> OnClanChat, OnWorldChat;
    engine::Event<> OnCups;    // members of his clan have won or lost some
    engine::Event<> OnReturn;  // the service answers again after a silence

private:
    foundation::Operation<> Ask();
    foundation::Operation<> Hear(remote::ClanCounters now);

    ClanCore& core;
    remote::ClanCounters known;
    double asked = -60;               // real time, the last time
    std::int64_t nextValidation = 0;  // Unix seconds
    bool asks = false, isSilent = false;
};

}  // namespace framework
