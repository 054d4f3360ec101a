#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/DateUtils.h"

namespace engine {
class Archive;
}

namespace framework {

class CoreParams {
public:
    void Describe(engine::Archive& archive);

    std::string appStoreLink, devStoreId;
    std::string privacyUrl, termsUrl, privacyPartnersUrl;
    std::string supportMail, supportMailSubject, vkSupportLink, discordLink;
    std::string shareLink, shareLinkRu;
    // Seconds after which the cloud gets a save even if the player has done nothing new.
    std::int64_t cloudSaveTime = 0;
    std::int64_t qnGamesTimeToLive =
        foundation::DateUtils::SecondsInWeek;  // seconds for which the icons of the makers' other games stay valid
    // A new session begins if the player was away for longer than this, in seconds.
    std::int64_t sessionOfflineTime = 0;
    std::vector<std::string> countries;
};

}  // namespace framework
