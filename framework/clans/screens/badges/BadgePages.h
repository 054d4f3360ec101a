#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"
#include "framework/clans/data/BadgesConfig.h"
#include "framework/clans/screens/badges/BadgeItem.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class BadgesStorage;
class PlayerBadgesStorage;
class Rows;

class BasePageController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

protected:
    using LevelOf = std::function<int(const std::string& id)>;

    template <class Cell>
    void SpawnBadges(const BadgesStorage& storage, const LevelOf& levelOf, BadgeType canGet,
                     const std::vector<BadgeType>& has);

private:
    engine::Ref<engine::Object> canGetTitleText, alreadyHaveTitleText;
    engine::Ref<Rows> badgesRoot, alreadyHaveListRoot;
};

// The player's badges that are earned by playing.
class BadgeInfoPageController : public BasePageController {
public:
    void UpdateBadges(const PlayerBadgesStorage& badges);
};

class BadgeBuyPageController : public BasePageController {
public:
    void UpdateBadges(const PlayerBadgesStorage& badges);
};

class ClanBadgesController : public BasePageController {
public:
    void SetData(const Clan& clan);
};

// A subscriber taps a badge to wear it beside his name; others are offered a subscription.
class ActiveBadgePageController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void UpdateBadges(const PlayerBadgesStorage& badges);

private:
    void Choose(std::size_t at);
    static void PurchaseSubscription();

    engine::Ref<Rows> badgesRoot;
    engine::Ref<engine::Object> proContainer;
    engine::Ref<engine::Button> subscribeButton;
    engine::Ref<engine::Image> subscriptionImage;
    std::vector<BadgeItem> items;
};

}  // namespace framework
