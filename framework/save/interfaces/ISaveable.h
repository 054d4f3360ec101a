#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// A part of the game's own save. It registers with the SaveManager, and asks there for what an earlier run has left.
class ISaveable {
public:
    virtual ~ISaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual engine::Json ToSaveData() = 0;
    // Names in it that change by themselves, whether anybody plays or not.
    virtual std::vector<std::string> Clocks() const { return {}; }
};

}  // namespace framework
