#pragma once

#include <string>

namespace foundation::EmailUtils {

// The e-mail begins with the information that support needs, and has room for the player's own text below.
std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion);
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace foundation::EmailUtils
