#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// The application's links and intervals, from core_defaults.json.
class CoreParams {
public:
    CoreParams() = default;
    explicit CoreParams(const engine::Json& file);

    std::string appStoreLink, devStoreId;
    std::string privacyUrl, termsUrl, privacyPartnersUrl;
    std::string supportMail, supportMailSubject, vkSupportLink, discordLink;
    std::string shareLink, shareLinkRu;
    std::int64_t cloudSaveTime = 0;       // seconds between two saves to the cloud
    std::int64_t qnGamesTimeToLive = 0;   // seconds for which the maker's other games are remembered
    std::int64_t sessionOfflineTime = 0;  // seconds away after which a new session begins
    std::vector<std::string> countries;
};

}  // namespace framework
