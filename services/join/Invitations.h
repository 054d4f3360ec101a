#pragma once

#include <optional>
#include <string>

#include "engine/base/Error.h"
#include "remote/Invitation.h"

namespace services {

// The one with which this player asks services elsewhere. word: what he has just pasted; it is kept for the next start,
// beside his secrets and not in his save, which travels. None: services on this computer need none. Throws when he must
// ask for one.
std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word);

engine::Error NoInvitation(const std::string& address);

}  // namespace services
