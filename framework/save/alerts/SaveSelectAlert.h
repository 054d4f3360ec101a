#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

class SaveSelectAlert : public Alert {
public:
    SaveSelectAlert(std::int64_t localSaveTime, std::int64_t cloudSaveTime, foundation::Block<> onLocalSelected,
                    foundation::Block<> onCloudSelected)
        : LocalSaveTime(localSaveTime),
          CloudSaveTime(cloudSaveTime),
          LocalSelectedHandler(std::move(onLocalSelected)),
          CloudSelectedHandler(std::move(onCloudSelected)) {}

    std::string Template() const override { return "common/SaveSelect"; }

    struct Castle {
        std::string Player;
        std::int64_t Played = 0;  // when the castle was last played, in Unix seconds; 0: unknown
    };
    Castle Local, Cloud;

    const std::int64_t LocalSaveTime, CloudSaveTime;  // the ages of the castles, in seconds
    const foundation::Block<> LocalSelectedHandler, CloudSelectedHandler;
};

}  // namespace framework
