#pragma once

#include <array>
#include <map>
#include <string>

#include "engine/base/Archive.h"

namespace remote {

// What a game on another computer must know to join these services, besides their address. Friends receive it as one
// word.
struct Invitation {
    // The names of the keys that every game needs. "players" must never be among them, because all players' keys are
    // derived from it, nor "billing", because a game could then sign its own purchases.
    static constexpr std::array names{"backend",   "clans",           "game",  "place", "promotion",
                                      "referrals", "referrals_claim", "saves", "time"};

    // Throws an Error if the word isn't an invitation, or is incomplete.
    static Invitation Read(const std::string& word);
    std::string Word() const;

    void Describe(engine::Archive& archive) {
        archive("keys", keys)("mark", mark)("seal", seal);
        if (archive.Reading() || !inviter.empty())
            archive("inviter", inviter);
    }

    std::map<std::string, std::string> keys;
    std::string mark;     // identifies the services
    std::string seal;     // the fingerprint of their certificate, see engine::Web
    std::string inviter;  // the id of the player who sends it; empty if the operator sends it
};

// The invitation by which this run of the game has joined its services.
struct OwnInvitation {
    static OwnInvitation& Get();
    // The line that a friend pastes to play here. It contains the id of the player who invites him. Empty if this game
    // has joined its services by an address that others can't use.
    std::string LineFor(const std::string& playerId) const;
    bool IsAlone() const { return address.empty(); }  // true: no other player can come

    std::string address;  // HOST:PORT; empty if the game runs its own services, which nobody else can reach
    Invitation invitation;
};

}  // namespace remote
