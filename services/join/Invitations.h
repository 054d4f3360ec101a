#pragma once

#include <optional>
#include <string>

#include "remote/Invitation.h"

namespace services {

// The one with which this player asks services elsewhere. word: what he has just pasted; it is kept for the next start,
// beside his secrets and not in his save, which travels. None: services on this computer need none. Throws when he must
// ask for one.
std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word);

}  // namespace services
