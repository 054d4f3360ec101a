#pragma once

#include <string>

namespace engine {
class Archive;
}

namespace framework {

// Has a part of its own in the player's save; most of these classes are features. DescribeState() both writes and reads
// that part. The save is loaded after all these features have been set up.
class ICoreSaveable {
public:
    virtual ~ICoreSaveable() = default;
    virtual std::string SaveKey() const = 0;
    virtual void DescribeState(engine::Archive& state) = 0;
    virtual void StateRead(bool found) {}  // found: the save has this part, and it could be read
};

}  // namespace framework
