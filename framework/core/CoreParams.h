#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/DateUtils.h"

namespace engine {
class Archive;
}

namespace framework {

// The application's links and intervals, from core_defaults.json.
class CoreParams {
public:
    void Describe(engine::Archive& archive);

    std::string appStoreLink, devStoreId;
    std::string privacyUrl, termsUrl, privacyPartnersUrl;
    std::string supportMail, supportMailSubject, vkSupportLink, discordLink;
    std::string shareLink, shareLinkRu;
    std::int64_t cloudSaveTime = 0;  // seconds between two saves to the cloud
    std::int64_t qnGamesTimeToLive =
        foundation::DateUtils::SecondsInWeek;  // how long the maker's other games are remembered
    std::int64_t sessionOfflineTime = 0;       // seconds away after which a new session begins
    std::vector<std::string> countries;
};

}  // namespace framework
