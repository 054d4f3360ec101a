#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// The cloud has a later save than this device: with which one does the player go on?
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
        std::string Player;       // empty: he has no name yet
        std::int64_t Played = 0;  // when, in Unix seconds; 0: nobody knows
    };
    Castle Local, Cloud;

    const std::int64_t LocalSaveTime, CloudSaveTime;  // seconds of play, as the trusted clock counts them
    const foundation::Block<> LocalSelectedHandler, CloudSelectedHandler;
};

}  // namespace framework
