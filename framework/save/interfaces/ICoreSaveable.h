#pragma once

#include <string>

namespace engine {
class Archive;
}

namespace framework {

// A feature with something to remember. One description writes its part of the player's save, and reads it when the
// save is loaded. The save waits until all of these stand.
class ICoreSaveable {
public:
    virtual ~ICoreSaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual void DescribeState(engine::Archive& state) = 0;
    virtual void StateRead(bool found) {}  // false: there is nothing of it in the save, or no save at all
};

}  // namespace framework
