/*
 * Gives the SpritePackView on its own object the icon of the player's clan, at the start and again
 * with each OnClanChanged, or null when he has no clan.
 */
#include "framework/clans/panels/widgets/PlayerClanIconController.h"

#include "engine/objects/Object.h"
#include "framework/clans/ClanCore.h"
#include "framework/views/SpritePackView.h"

namespace framework {

void PlayerClanIconController::OnStart() {
    ClanCore::Get().State.OnClanChanged.Connect(this, &PlayerClanIconController::ShowIcon);
    ShowIcon();
}

void PlayerClanIconController::ShowIcon() {
    const ClanPtr& clan = ClanCore::Get().State.OwnClan();
    Owner()->Get<SpritePackView>()->SetSpritePack(clan ? &ClanCore::Get().IconOf(*clan) : nullptr);
}

}  // namespace framework
