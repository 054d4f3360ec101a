/*
 * Declares the marks of a clan's block, with separate calls to show or hide the sliding ones.
 */
#pragma once

#include "engine/objects/Component.h"

namespace framework {
class Slides;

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
    // Kept from the last SetData, so that UpdateViews can be called without arguments, as
    // ClanBlockView does.
    bool isUserClan = false, canJoinClan = false;
};

}  // namespace framework
