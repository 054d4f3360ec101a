#pragma once

#include "framework/screens/PeopleScreens.h"

namespace framework {
class ActiveBadgePageController;
class BadgeBuyPageController;
class BadgeInfoPageController;
class PlayerBadgeMarkController;

class PlayerBadgesFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::PlayerBadges; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateBadges();

    engine::Ref<PlayerBadgeMarkController> playerBadgeMarkController;
    engine::Ref<ActiveBadgePageController> activeBadgePageController;
    engine::Ref<BadgeInfoPageController> badgeInfoPageController;
    engine::Ref<BadgeBuyPageController> badgeBuyPageController;
};

}  // namespace framework
