#pragma once

#include <string>

#include "engine/base/Json.h"

namespace framework {

// A part of the game's own save. It registers with the SaveManager, and asks there for what an earlier run has left.
class ISaveable {
public:
    virtual ~ISaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual engine::Json ToSaveData() = 0;
    // The same for a copy of the castle that lies at services: whoever runs them can read it.
    virtual engine::Json ToSaveDataForServices() { return ToSaveData(); }
    virtual void Complete(engine::Json& data) const {}  // such a copy comes back: what it lacks is still here
};

}  // namespace framework
