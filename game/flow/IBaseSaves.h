#pragma once

#include <string>

namespace game {

// Numbers under names: the player's own, or those that another player's device has sent.
class IBaseSaves {
public:
    virtual ~IBaseSaves() = default;
    virtual int GetInt(const std::string& key, int otherwise = 0) const = 0;
    virtual void PutInt(const std::string& key, int value) = 0;
    virtual void Save() = 0;  // now, not with the next occasion
};

}  // namespace game
