#pragma once

#include <string>

namespace framework {
class Fragment;

// What a clan's leaders do about a member, on whatever page they meet him.
namespace MemberDeeds {

void Promote(Fragment& page, std::string playerId);
void Demote(Fragment& page, std::string playerId);
void Kick(Fragment& page, std::string playerId);  // who sends somebody away is asked first

}  // namespace MemberDeeds
}  // namespace framework
