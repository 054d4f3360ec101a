#include "framework/clans/screens/MemberDeeds.h"

#include <utility>

#include "framework/alerts/Agrees.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/AlertsBuilder.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/ClanMembers.h"
#include "framework/screens/Fragment.h"

namespace framework::MemberDeeds {

void PromoteUserRequest(Fragment& page, std::string playerId) {
    page.Perform([id = std::move(playerId)] { return ClanCore::Get().Members->PromotePlayer(id, ClanRole::Member); },
                 {"PromoteUserRequest", "CLANS_NOTIF_ERROR_PROMOTE_PLAYER", {}, true});
}

void DemoteUserRequest(Fragment& page, std::string playerId) {
    page.Perform([id = std::move(playerId)] { return ClanCore::Get().Members->DemotePlayer(id, ClanRole::Moderator); },
                 {"DemoteUserRequest", "CLANS_NOTIF_ERROR_DEMOTE_PLAYER", {}, true});
}

static engine::Task<> AskAndKick(Fragment& page, std::string id) {
    const ClanPtr clan = ClanCore::Get().State.OwnClan();
    const ClanRole seen = clan ? clan->GetUserClanRole(id) : ClanRole::None;
    if (co_await Agrees(AlertsBuilder::CreateKickUserAlert, PlayerProfileCache::Get().NickOf(id)))
        co_await page.Try(
            [id, seen] { return ClanCore::Get().Members->KickFromClan(id, seen); },
            {"KickUserRequest",
             "CLANS_NOTIF_ERROR_KICK_USER",
             {{ClanErrorCodes::KickFromClanLimitReachedErrorCode, "CLANS_NOTIF_ERROR_KICK_USER_LIMIT_REACHED"}}});
}

void KickUserRequest(Fragment& page, std::string playerId) { page.Start(AskAndKick(page, std::move(playerId))); }

}  // namespace framework::MemberDeeds
