#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Referable.h"
#include "foundation/Block.h"
#include "foundation/Operation.h"
#include "framework/arena/gameserver/LocalPlayerProfile.h"
#include "framework/arena/gameserver/PlayerProfile.h"

namespace framework {

// Profiles stay until the game ends, so references to them remain valid.
class PlayerProfileCache : public engine::Referable, public foundation::OperationOwner {
public:
    static PlayerProfileCache& Get();

    const LocalPlayerProfile& LocalPlayer() const { return localPlayer; }
    bool IsLocalPlayer(const std::string& id) const { return !id.empty() && id == localPlayer.Id(); }

    // Sends no request, so the profile may be empty.
    const IPlayerProfile& GetCachedPlayer(const std::string& id);
    bool IsKnown(const std::string& id) { return IsLocalPlayer(id) || GetPlayerProfile(id).IsKnown(); }
    std::string NickOf(const std::string& id);  // a default name with the player's id until his own name is known

    // Loads the profiles that aren't fresh.
    foundation::Operation<> LoadPlayersAsync(std::vector<std::string> ids);
    foundation::Operation<const IPlayerProfile*> GetPlayerAsync(std::string id);
    // the local player's profile as the server has stored it
    foundation::Operation<PlayerProfile> GetCurrentServerPlayerAsync();

    // For rows of lists. Calls onKnown as soon as the player is known, and again if old data had to be renewed.
    void GetPlayer(const std::string& id, foundation::Block<const IPlayerProfile&> onKnown);

private:
    PlayerProfile& GetPlayerProfile(const std::string& id) { return players.try_emplace(id, id).first->second; }
    foundation::Operation<> AskForWanted();

    LocalPlayerProfile localPlayer;
    std::map<std::string, PlayerProfile> players;
    std::map<std::string, foundation::Block<const IPlayerProfile&>> wanted;
};

}  // namespace framework
