#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class Rows;

class ClanInfoBadgesController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const Clan& clan);

private:
    engine::Ref<Rows> badgesRoot;
    engine::Ref<engine::Object> badgesFragmentButton;  // a button to all badges, only for the player's own clan
};

}  // namespace framework
