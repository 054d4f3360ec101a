#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class OwnRowMarks;
class Rows;

// The members of a clan: its leader, its moderators, then all others, the best first. Who only asks to join is not
// among them. The player's own row is easy to find, also from afar.
class UsersListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetUsers(std::vector<ClanUserPtr> next);
    void ScrollToCurrentUser();  // into the middle
    void LostFocus();            // another page lies on it
    engine::Event<const ClanUserPtr&> OnUserSelected;

private:
    engine::Ref<Rows> rows;
    engine::Ref<OwnRowMarks> marks;
    std::vector<ClanUserPtr> users;
    int own = -1;  // the player's row; -1: he is not there
};

}  // namespace framework
