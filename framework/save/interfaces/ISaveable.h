#pragma once

#include <string>

#include "engine/base/Json.h"

namespace framework {

// A part of the game's own save. It registers with the SaveManager, and reads there what it saved in the last run.
class ISaveable {
public:
    virtual ~ISaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual engine::Json ToSaveData() = 0;
    // Returns the data for a copy of the castle that is sent to services. It must leave out the player's keys for other
    // services, because whoever runs a service can read the copy.
    virtual engine::Json ToSaveDataForServices() { return ToSaveData(); }
    virtual void Complete(engine::Json& data) const {}  // adds what ToSaveDataForServices() has left out
};

}  // namespace framework
