#pragma once

#include <string>

namespace framework {
class Fragment;

namespace MemberDeeds {

void PromoteUserRequest(Fragment& page, std::string playerId);
void DemoteUserRequest(Fragment& page, std::string playerId);
void KickUserRequest(Fragment& page, std::string playerId);  // asks for confirmation first

}  // namespace MemberDeeds
}  // namespace framework
