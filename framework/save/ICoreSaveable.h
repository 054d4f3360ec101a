#pragma once

#include <string>

#include "engine/base/Json.h"

namespace framework {

// A feature with something to remember: it gets its data back when the player's save is loaded.
class ICoreSaveable {
public:
    virtual ~ICoreSaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual engine::Json GenerateSaveData() = 0;
    virtual void PrepareFromSave(const engine::Json& data) = 0;
    virtual void SaveNotFound() {}  // there is nothing of it in the save, or no save at all
};

}  // namespace framework
