/*
 * Declares the component that offers clan actions on another member and keeps the clan and member
 * that they apply to.
 */
#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class ProfileClanActionButtonController;
class ProfileFragment;

class ProfileClanActionsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnUpdate() override { UpdatePingView(); }

    void SetData(ClanPtr next, ClanUserPtr user);

private:
    void UpdateView();
    void UpdatePingView();
    engine::Task<> Ping();

    // Either pointer may be null, as when the player shown isn't in a clan. UpdateView then hides
    // the whole component.
    ClanPtr clan;
    ClanUserPtr otherUser;
    engine::Ref<ProfileClanActionButtonController> pingButton, promoteButton, demoteButton, kickButton;
};

}  // namespace framework
