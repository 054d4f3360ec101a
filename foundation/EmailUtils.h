#pragma once

#include <string>

// The e-mail in which a player asks for help.
namespace foundation::EmailUtils {

// What support needs to know, ready for the player's own words below it.
std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion);
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace foundation::EmailUtils
