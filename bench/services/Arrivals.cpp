/*
 * Plays players who arrive one after another at a room server on this computer and measures how
 * long they wait for the lobby. `Step` must be called again and again: it starts a call, greets
 * once the line is ready, and ends the call on an answer, a closed line or lost patience. `Take`
 * hands over the longest wait and starts anew.
 */
#include "bench/services/Arrivals.h"

#include <algorithm>
#include <netinet/in.h>
#include <string>

#include "bench/services/Network.h"
#include "engine/rooms/RoomMessages.h"
#include "remote/RoomPass.h"

using engine::Message;
using engine::RoomAsk;
using engine::RoomTell;

void Arrivals::Call() {
    // The line goes before the host that made it is replaced.
    line.reset();
    host = engine::EnetHost::Listen("127.0.2." + std::to_string(1 + count++ % 250), 0);
    line = host->Call(htonl(INADDR_LOOPBACK), static_cast<std::uint16_t>(port));
    called = Now();
    hasGreeted = false;
}

void Arrivals::Step() {
    // pause: seconds between two players. patience: seconds until a player gives up.
    constexpr double pause = 0.5, patience = 8;
    if (!line) {
        if (Now() - called > pause)
            Call();
        return;
    }
    host->Service();
    if (line->ready && !hasGreeted) {
        hasGreeted = true;
        for (const engine::Values& word :
             {Message(RoomAsk::Hello, remote::roomsVersion), Message(RoomAsk::Lobby, "Custom")})
            host->Send(*line, engine::Pack(word), true);
        host->Flush();
    }
    const bool isIn = std::ranges::any_of(line->arrived, [](const std::string& bytes) {
        const auto message = engine::Unpack(bytes);
        return message && *engine::At<std::uint8_t>(*message, 0) == static_cast<std::uint8_t>(RoomTell::Lobby);
    });
    if (!isIn && !line->closed && Now() - called < patience)
        return;
    // A line that closes without an answer counts as the full 8 seconds, even if it closed at
    // once.
    longest = std::max(longest, isIn ? Now() - called : patience);
    host->Close(*line);
    line.reset();
    called = Now();
}

// A player who is still waiting counts with the time so far, so a stuck server shows up before
// patience runs out.
double Arrivals::Take() {
    if (line)
        longest = std::max(longest, Now() - called);
    return std::exchange(longest, 0);
}
