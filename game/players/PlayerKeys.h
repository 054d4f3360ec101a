#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "framework/arena/gameserver/PlayerKey.h"

namespace game {

// The ids and secret keys by which services know the player. Each installation of the services has given the player an
// id and a key of its own.
class PlayerKeys {
public:
    void Describe(engine::Archive& archive) { archive("services", keys); }

    std::optional<framework::PlayerKey> Here() const;
    // Makes this the key for these services and keeps the old one among the refused.
    void Use(const framework::PlayerKey& key);

    // Earlier keys for these services. The services may have been started with another data folder, and may accept the
    // keys again some day.
    std::vector<framework::PlayerKey> Refused() const;

    // The part that these services may see in a copy of the castle: only the key used here.
    PlayerKeys ForServices() const;
    void AddMissing(const PlayerKeys& others);
    bool Empty() const { return keys.empty(); }

private:
    // The key for each installation of the services, by its mark. Refused keys are stored under marks of their own.
    std::map<std::string, framework::PlayerKey> keys;
};

}  // namespace game
