/*
 * Declares the text of a support mail, and a function that passes it on with address and subject.
 */
#pragma once

#include <string>

namespace foundation::EmailUtils {

std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion);
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace foundation::EmailUtils
