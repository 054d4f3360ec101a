#pragma once

#include <cmath>

#include "framework/clans/Clan.h"

namespace framework {

class ClanEdit : public remote::ClanProfile {
public:
    ClanEdit() = default;
    explicit ClanEdit(const remote::ClanProfile& clan) : remote::ClanProfile(clan) {}

    friend bool operator==(const ClanEdit& a, const ClanEdit& b) {
        constexpr double alike = 0.001;
        return a.Title == b.Title && a.Description == b.Description && a.Country == b.Country && a.Icon == b.Icon &&
               std::abs(a.JoinRequirement - b.JoinRequirement) <= alike && a.IsPublic == b.IsPublic;
    }
};

}  // namespace framework
