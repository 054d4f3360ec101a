#pragma once

#include "engine/objects/Component.h"

namespace framework {
class Slides;

// Says beside a clan that it is the player's own, or that he may join it. Marks that slide come from the side.
class ClanBlockMarkController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(bool isUserClan, bool canJoinClan, bool canShowUserMark);
    void UpdateViews();  // what slides is away then

    void ShowUserClanMoveMark(bool force = false);
    void HideUserClanMoveMark(bool force = false);
    void ShowUserCanJoinClanMoveMark(bool force = false);
    void HideUserCanJoinClanMoveMark(bool force = false);

private:
    engine::Ref<engine::Object> userCanJoinClanMarker, playerClanMarker;
    engine::Ref<Slides> userCanJoinClanMoveMark, playerMark;
    bool isUserClan = false, canJoinClan = false;
};

}  // namespace framework
