#pragma once

#include <optional>
#include <string>

#include "engine/base/Error.h"
#include "remote/Invitation.h"

namespace services {

// What a game must know of the services at `address`. word: the invitation that the player has just pasted; without one
// the last that was kept for them. None: services on this computer need none. Throws when the player has to ask for
// one.
//
// Anybody can write any mark into an invitation. So `mark` is not what the word says, but what older games on this
// computer called the services with this seal; empty: they didn't know them.
std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word);

// For the next start: beside the secrets of this computer, and not in a save, which travels. While the services have
// not answered, an earlier invitation to them stays: it was good once.
void KeepInvitation(const std::string& address, remote::Invitation invitation, bool haveAnswered);

// Which services these are, see engine::Web::mark.
std::string MarkOf(const std::string& address, const remote::Invitation& invitation);

engine::Error NoInvitation(const std::string& address);

}  // namespace services
