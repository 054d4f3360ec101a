#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "remote/clans/ClanTops.h"
#include "services/clans/KeptClan.h"

namespace services {
class Clans;

class ClanTops {
public:
    explicit ClanTops(Clans& clans) : clans(clans) {}

    remote::ClansFound Search(const remote::SearchClan& ask);
    remote::ClansFound List(const remote::GetClans& ask);
    remote::TopResponse Recommend(const remote::GetRecommendedClans& ask);
    remote::TimeTopResponse Top(const remote::GetTimeTop& ask);

    // the rank among all clans, or among those of the same country
    std::int64_t Place(const KeptClan& clan, bool isLocal);
    void NotePlaces();  // notes the ranks of all clans, to show their change tomorrow
    void Count(KeptClan& clan, int won) const;
    std::int64_t Today() const;  // in days since 1970

private:
    std::int64_t ThisWeek() const;
    void TellPlaces(std::vector<remote::Clan>& found);

    Clans& clans;
};

}  // namespace services
