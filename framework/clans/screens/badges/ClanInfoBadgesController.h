#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace framework {
class Rows;

// A line with all badges of a clan. It is hidden if the clan has none.
class ClanInfoBadgesController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const Clan& clan);

private:
    engine::Ref<Rows> badgesRoot;
    engine::Ref<engine::Object> badgesFragmentButton;  // a button to all badges, for members of the clan
};

}  // namespace framework
