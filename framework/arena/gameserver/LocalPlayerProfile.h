/*
 * Presents the local player through the same interface as other players, so that pages can show
 * both in one way and ask IsLocal() where they differ. It holds no profile data apart from the id.
 */
#pragma once

#include "framework/arena/gameserver/IPlayerProfile.h"

namespace framework {
class IGameAdapter;

class LocalPlayerProfile : public IPlayerProfile {
public:
    const std::string& Id() const override;
    bool IsLocal() const override { return true; }
    std::string Nickname() const override;
    std::int64_t RegisterDate() const override;
    double Score() const override;
    double WeeklyScore() const override;
    std::string Country() const override;
    std::int64_t League() const override;
    std::shared_ptr<const framework::Icon> Icon() const override;
    bool HasSubscription() const override;
    std::string SubscriptionId() const override;
    std::int64_t Spheres() const override;
    std::int64_t WeeklySpheres() const override;
    std::string ClanJoinToken() const override;
    const std::optional<framework::ActiveBadge>& ActiveBadge() const override;
    const std::map<std::string, PlayerBadge>& UnlockedBadges() const override;

private:
    static const IGameAdapter& Game();

    // Gives Id() something to return a reference to; mutable because the const Id() renews it on
    // each call.
    mutable std::string id;
};

}  // namespace framework
