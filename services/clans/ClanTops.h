#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "remote/clans/ClanTops.h"
#include "services/clans/KeptClan.h"

namespace services {
class Clans;

// Which clans there are, and how they stand.
class ClanTops {
public:
    explicit ClanTops(Clans& clans) : clans(clans) {}

    remote::ClansFound Search(const remote::SearchClan& ask);
    remote::ClansFound List(const remote::GetClans& ask);
    remote::TopResponse Recommend(const remote::GetRecommendedClans& ask);
    remote::TimeTopResponse Top(const remote::GetTimeTop& ask);

    std::int64_t Place(const KeptClan& clan, bool isLocal);  // among all clans, or those of its country
    void NotePlaces();                                       // of all clans, for those who ask tomorrow
    void Count(KeptClan& clan, int won) const;               // by its members, today and in this week
    std::int64_t Today() const;                              // in days since 1970

private:
    std::int64_t ThisWeek() const;
    void TellPlaces(std::vector<remote::Clan>& found);  // in the world

    Clans& clans;
};

}  // namespace services
