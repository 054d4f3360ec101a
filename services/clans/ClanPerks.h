#pragma once

#include "remote/clans/ClanPerks.h"
#include "services/Player.h"
#include "services/clans/KeptClan.h"

namespace services {
class Clans;

// What clans learn for the points that their members win.
class ClanPerks {
public:
    explicit ClanPerks(Clans& clans) : clans(clans) {}
    void Describe(engine::Archive& archive);

    remote::GetPerksAndSpheresAnswer Tell(const remote::GetPerksAndSpheres& ask);
    remote::LevelUpPerkAnswer Learn(const remote::LevelUpPerk& ask);
    remote::Flag<"successful"> Forget(const remote::ResetPerks& ask);
    remote::PlayersPerks Of(const remote::GetUserPerksInfo& ask);

    void Count(KeptClan& clan, int won, const Player& by);  // by: who has won last

    int scoreForSphere = 25, spheresForMember = 5, leastSpheres = 25;  // a point to learn takes so many spheres
    int maxLevel = 5, kinds = 5;

private:
    int VictoriesForPoint(const KeptClan& clan) const;

    Clans& clans;
};

}  // namespace services
