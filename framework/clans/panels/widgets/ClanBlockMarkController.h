#pragma once

#include "engine/objects/Component.h"

namespace framework {
class Slides;

// Marks a clan in a list as the player's own, or as one that he can join. Sliding marks come in from the side.
class ClanBlockMarkController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(bool isUserClan, bool canJoinClan, bool canShowUserMark);
    void UpdateViews();  // updates the fixed marks, and hides the sliding ones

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
