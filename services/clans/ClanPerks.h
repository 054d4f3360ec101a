#pragma once

#include "remote/clans/ClanPerks.h"
#include "services/Player.h"
#include "services/clans/KeptClan.h"

namespace services {
class Clans;

// The perks that clans learn for the cups that their members win.
class ClanPerks {
public:
    explicit ClanPerks(Clans& clans) : clans(clans) {}
    void Describe(engine::Archive& archive);

    remote::GetPerksAndSpheresAnswer Tell(const remote::GetPerksAndSpheres& ask);
    remote::LevelUpPerkAnswer Learn(const remote::LevelUpPerk& ask);
    remote::Flag<"successful"> Forget(const remote::ResetPerks& ask);
    remote::PlayersPerks Of(const remote::GetUserPerksInfo& ask);

    void Count(KeptClan& clan, int won, const Player& by);  // by: the member who won last

    // Members win a sphere with each scoreForSphere cups. A point for learning costs spheresForMember for each member,
    // and at least leastSpheres.
    int scoreForSphere = 25, spheresForMember = 5, leastSpheres = 25;
    int maxLevel = 5, kinds = 5;

private:
    int VictoriesForPoint(const KeptClan& clan) const;

    Clans& clans;
};

}  // namespace services
