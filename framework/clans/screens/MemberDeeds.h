#pragma once

#include <string>

namespace framework {
class Fragment;

// What a clan's leaders do about a member, on whatever page they meet him.
namespace MemberDeeds {

void PromoteUserRequest(Fragment& page, std::string playerId);
void DemoteUserRequest(Fragment& page, std::string playerId);
void KickUserRequest(Fragment& page, std::string playerId);  // who sends somebody away is asked first

}  // namespace MemberDeeds
}  // namespace framework
