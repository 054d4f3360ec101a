/*
 * Copies a matching server record into the profile, unpacks its game data and icon, and then marks
 * the profile as fresh.
 */
#include "framework/arena/gameserver/PlayerProfile.h"

#include "framework/views/Icon.h"

namespace framework {

void PlayerProfile::Apply(const remote::ServerPlayer& record, std::int64_t currentTime) {
    if (record.Id != id)
        return;
    player = record;
    PlayersManager::UpdateGameDataInServerPlayer(data, engine::JsonView(player.Data));
    icon = framework::Icon::UpdateIcon(std::move(icon), player.Icon);
    NoteAnswer(currentTime);
}

void PlayerProfile::NoteAnswer(std::int64_t currentTime) {
    lastSyncTime = currentTime;
    isValid = true;
}

// The fallback covers the time before a record has been applied.
std::shared_ptr<const Icon> PlayerProfile::Icon() const { return icon ? icon : PredefinedIcon::DefaultIcon(); }

}  // namespace framework
