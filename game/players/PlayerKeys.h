#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "framework/arena/gameserver/PlayerKey.h"

namespace game {

// By what services know the player. Each have given him a number of their own, with a key that proves it.
class PlayerKeys {
public:
    void Describe(engine::Archive& archive) { archive("services", keys); }

    std::optional<framework::PlayerKey> Here() const;  // none: these services haven't given him one yet
    void Use(const framework::PlayerKey& key);         // from now on these services know him by it

    // What these services gave him and didn't accept later. They may have been started with another folder, and know
    // him again some day.
    std::vector<framework::PlayerKey> Refused() const;

    PlayerKeys ForServices() const;  // what these services may read in a copy of the castle: the key that he uses here
    void AddMissing(const PlayerKeys& others);
    bool Empty() const { return keys.empty(); }

private:
    std::map<std::string, framework::PlayerKey> keys;  // by the services' mark; one that was refused stands beside it
};

}  // namespace game
