#include "services/clans/KeptClan.h"

#include "engine/data/Records.h"

namespace services {

std::vector<remote::GamePerk> KeptClan::Learned() const { return engine::ReadEach<remote::GamePerk>(learned, "perks"); }

std::vector<remote::ClanBadge> KeptClan::Badges() const {
    return engine::ReadEach<remote::ClanBadge>(badges, "badges");
}

}  // namespace services
