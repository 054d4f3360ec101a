#pragma once

#include <string>

// Creates the e-mail with which a player asks for help.
namespace foundation::EmailUtils {

// Returns the text of that e-mail: the information that support needs, with room for the player's own text below.
std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion);
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace foundation::EmailUtils
