/*
 * Looks the text up among the engine's names for the enum; the error quotes a text that isn't
 * found, so a bad answer can be recognised.
 */
#include "framework/marketing/tracking/AppTrackingStatus.h"

#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"

namespace framework {

AppTrackingStatus AppTrackingStatusUtils::FromString(std::string_view text) {
    const auto status = engine::EnumNames::Of<AppTrackingStatus>().ValueOf(text);
    if (!status)
        throw engine::Error("\"" + std::string(text) + "\" is not a tracking status");
    return static_cast<AppTrackingStatus>(*status);
}

}  // namespace framework
