#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class Rows;

// All that a clan has won, in one line. Gone while there is nothing.
class ClanInfoBadgesController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const Clan& clan);

private:
    engine::Ref<Rows> badgesRoot;
    engine::Ref<engine::Object> badgesFragmentButton;  // to all badges, for those of the clan
};

}  // namespace framework
