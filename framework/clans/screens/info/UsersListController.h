#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class OwnRowMarks;
class Rows;

// The members of a clan: the leader, then the moderators, then all others, each group sorted by score. Players who only
// ask to join aren't listed. If the player's own row is out of sight, a mark leads to it.
class UsersListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetUsers(std::vector<ClanUserPtr> next);
    void ScrollToCurrentUser();
    void LostFocus();
    engine::Event<const ClanUserPtr&> OnUserSelected;

private:
    engine::Ref<Rows> rows;
    engine::Ref<OwnRowMarks> marks;
    std::vector<ClanUserPtr> users;
    int own = -1;  // the player's row; -1 if he isn't a member
};

}  // namespace framework
