/*
 * Builds the text of a support mail from the player's data and the device's data, and hands it to
 * NativeUtils.
 */
#include "foundation/EmailUtils.h"

#include "engine/phone/Device.h"
#include "foundation/NativeUtils.h"

namespace foundation::EmailUtils {

std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion) {
    const engine::DeviceData device = engine::Device::Get().Data();
    // The text ends with three line breaks, so whatever is typed after it starts below two empty
    // lines.
    return "PlayerID: " + playerId + "\nGameVersion: " + device.version + "(" + NativeUtils::GetBundleVersion() +
           ")\nOS: " + device.system + " " + device.systemVersion + "\nDevice: " + device.model +
           "\nConfig version: " + configVersion + "\n\n\n";
}

void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject) {
    NativeUtils::SendEmail(mail, subject, GenerateSupportEmailMessage(playerId, configVersion));
}

}  // namespace foundation::EmailUtils
