#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace framework {
class Icon;
struct ActiveBadge;
struct PlayerBadge;

// The texts come from the players' devices, so show them without markup.
class IPlayerProfile {
public:
    virtual ~IPlayerProfile() = default;

    virtual const std::string& Id() const = 0;
    virtual bool IsLocal() const = 0;
    virtual std::string Nickname() const = 0;       // may be empty; PlayerProfileCache::NickOf never is
    virtual std::int64_t RegisterDate() const = 0;  // Unix seconds; 0 or less if unknown
    virtual double Score() const = 0;
    virtual double WeeklyScore() const = 0;
    virtual std::string Country() const = 0;  // the country's code, which is also the key of its name; may be empty
    virtual std::int64_t League() const = 0;
    virtual std::shared_ptr<const framework::Icon> Icon() const = 0;
    virtual bool HasSubscription() const = 0;
    virtual std::string SubscriptionId() const = 0;
    virtual std::int64_t Spheres() const = 0;
    virtual std::int64_t WeeklySpheres() const = 0;
    virtual std::string ClanJoinToken() const = 0;
    virtual const std::optional<framework::ActiveBadge>& ActiveBadge() const = 0;
    virtual const std::map<std::string, PlayerBadge>& UnlockedBadges() const = 0;  // the keys are the badges' ids
};

}  // namespace framework
