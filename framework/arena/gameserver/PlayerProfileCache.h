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

// All players that this run has met, and the one at this device. Nobody is forgotten before it ends.
class PlayerProfileCache : public engine::Referable, public foundation::OperationOwner {
public:
    static PlayerProfileCache& Get();

    const LocalPlayerProfile& LocalPlayer() const { return localPlayer; }
    bool IsLocalPlayer(const std::string& id) const { return !id.empty() && id == localPlayer.Id(); }

    // Without a question: what is known of him, maybe nothing yet.
    const IPlayerProfile& GetCachedPlayer(const std::string& id);
    bool IsKnown(const std::string& id) { return IsLocalPlayer(id) || GetPlayerProfile(id).IsKnown(); }
    std::string NickOf(const std::string& id);  // as long as he is not known his number

    // Those who are not fresh are asked for in one question.
    foundation::Operation<> LoadPlayersAsync(std::vector<std::string> ids);
    foundation::Operation<const IPlayerProfile*> GetPlayerAsync(std::string id);
    foundation::Operation<PlayerProfile> GetCurrentServerPlayerAsync();  // the local one, as the server has him

    // For rows: as soon as he is known, and again when that was long ago and the server has told him anew. Who asks for
    // many in one frame sends one question.
    void GetPlayer(const std::string& id, foundation::Block<const IPlayerProfile&> onKnown);

private:
    PlayerProfile& GetPlayerProfile(const std::string& id) { return players.try_emplace(id, id).first->second; }
    foundation::Operation<> AskForWanted();

    LocalPlayerProfile localPlayer;
    std::map<std::string, PlayerProfile> players;
    std::map<std::string, foundation::Block<const IPlayerProfile&>> wanted;
};

}  // namespace framework
