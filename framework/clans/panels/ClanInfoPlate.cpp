#include "framework/clans/panels/ClanInfoPlate.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/panels/widgets/ClanRequestController.h"

namespace framework {

void ClanInfoPlate::Describe(engine::Archive& archive) {
    archive.Needs("Clan/Title", nameText).Needs("Clan/Place/Amount", placeText);
    archive.Needs("Clan/People/Amount", playerPlaceText).Finds("Clan/Score/Amount", scoreText);
    archive.Finds("Clan/Risen", placeChangeIcon).Finds("Clan/Requests", clanRequestController);
    archive.Needs("World/Badge", chatNewMessagesGameObject).Needs("World/Badge/Amount", chatNewMessagesText);
    archive("clanObjects", clanObjects)("noClanObjects", noClanObjects);
}

void ClanInfoPlate::Validate() {
    const clans::IState& state = ClanCore::Get().State;
    const bool isMember = state.Is(ClanRole::Member);
    for (const engine::Ref<engine::Object>& one : clanObjects)
        one->SetActive(isMember);
    for (const engine::Ref<engine::Object>& one : noClanObjects)
        one->SetActive(!isMember);
    if (isMember)
        UpdateViews(*state.OwnClan());
}

void ClanInfoPlate::UpdateViews(const Clan& clan) {
    const clans::IState& state = ClanCore::Get().State;
    nameText->text = clan.Title;
    placeText->text = ValidateHelper::PlaceToSlimString(clan.WorldPlace);
    playerPlaceText->text = std::to_string(clan.Amount);
    if (scoreText)
        scoreText->text = std::to_string(static_cast<std::int64_t>(clan.Score));
    if (clanRequestController)
        clanRequestController->SetRequests(clan.JoinRequests(), state.Is(ClanRole::Moderator));
}

}  // namespace framework
