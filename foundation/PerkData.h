/*
 * Describes a clan perk as data, and hides behind two interfaces where its description and level
 * values come from.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {
// The name is enough here, because a shared_ptr can refer to a type that isn't defined yet.
class Template;
}

namespace foundation {

class IClanPerkDescriptionProvider {
public:
    virtual ~IClanPerkDescriptionProvider() = default;
    virtual std::string Description() const = 0;
};

class IClanPerkLevelDataProvider {
public:
    virtual ~IClanPerkLevelDataProvider() = default;
    virtual int TopLevel() const = 0;
    virtual double GetLevelUpPrice(int targetLevel) const = 0;
    virtual std::string GetLevelBonus(int level) const = 0;
    virtual std::int64_t GetTotalPointsToLevel(int targetLevel) const = 0;
};

// The pointers are null until they are set, and share the ownership of their objects.
struct PerkData {
    std::int64_t Id = 0;
    std::shared_ptr<const IClanPerkLevelDataProvider> LevelDataProvider;
    std::shared_ptr<const IClanPerkDescriptionProvider> DescriptionProvider;
    std::shared_ptr<const engine::Template> IconPrefab;
    std::string BlockedIconText;
};

}  // namespace foundation
