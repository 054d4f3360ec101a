#pragma once

#include <array>
#include <map>
#include <string>

#include "engine/base/Archive.h"

namespace remote {

// What a game on another computer must know of the services that it plays with. Who runs them sends it to his friends
// as one word.
struct Invitation {
    // What every game signs with. Never "players", of which all players' keys are made, nor "billing", with which a
    // game signs its own purchases.
    static constexpr std::array names{"backend",   "clans",           "game",  "place", "promotion",
                                      "referrals", "referrals_claim", "saves", "time"};

    static Invitation Read(const std::string& word);  // throws an Error when it is none, or not whole
    std::string Word() const;

    void Describe(engine::Archive& archive) {
        archive("keys", keys)("mark", mark)("seal", seal);
        if (archive.Reading() || !inviter.empty())
            archive("inviter", inviter);
    }

    std::map<std::string, std::string> keys;  // by name
    std::string mark;                         // by which the services are known, wherever they are
    std::string seal;                         // of their certificate, see engine::Web
    std::string inviter;                      // the number of the player who sends it; empty: the operator sends it
};

// The invitation by which this run of the game has joined its services.
struct OwnInvitation {
    static OwnInvitation& Get();
    // The line that a friend pastes to play here, with the player's number in it. Empty: only this computer can reach
    // the services.
    std::string LineFor(const std::string& playerId) const;

    std::string address;  // HOST:PORT
    Invitation invitation;
};

}  // namespace remote
