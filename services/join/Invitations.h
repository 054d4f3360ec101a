#pragma once

#include <optional>
#include <string>

#include "engine/base/Error.h"
#include "remote/Invitation.h"

namespace services {

// What a game must know to use the services at `address`. word: the invitation that the player has just pasted; empty:
// the one that was stored for this address. If there is none, returns nothing for services on this computer, which may
// need none, and throws for all others.
//
// The result's `mark` is the name by which older games on this computer knew the services; empty if they didn't know
// them. It is never taken from `word`, because anybody can write any mark into an invitation.
std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word);

// Stores the invitation for the next start, on this computer and not in the save. If the services haven't answered, an
// earlier invitation stays, because the new one may be wrong.
void KeepInvitation(const std::string& address, remote::Invitation invitation, bool haveAnswered);

// Identifies the services: returns their seal, or their address if they have none.
std::string MarkOf(const std::string& address, const remote::Invitation& invitation);

engine::Error NoInvitation(const std::string& address);

}  // namespace services
