/*
 * Declares a picker for the player's badges and the row that draws one of them. The picker owns
 * the list and its marks and gives the whole list to the rows again after each accepted press, so
 * the rows hold no choice of their own.
 */
#pragma once

#include <vector>

#include "framework/arena/gameserver/IPlayerBadgePicker.h"

namespace engine {
class Image;
}

namespace framework {
class CoreBadge;
class PlayerBadgesStorage;
class Rows;

struct WearableBadge {
    ActiveBadge badge;
    // Starts on the worn badge and then follows the last press, whether or not that badge is worn
    // later.
    bool isChosen = false;
};

class BadgeChoice : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const WearableBadge& choice);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> selected;
};

class PlayerEditBadgeController : public IPlayerBadgePicker {
public:
    void Describe(engine::Archive& archive) override;

    void Initiate(const IPlayerProfile& profile) override;
    int BadgesCount() const override { return static_cast<int>(badges.size()); }
    bool CanSetActiveBadge() const override;
    std::optional<ActiveBadge> Selected() const override { return selected; }
    void SetActiveBadge(const ActiveBadge& badge) override;

private:
    static PlayerBadgesStorage* Storage();  // null if this game has no badges
    void Choose(std::size_t place);

    engine::Ref<Rows> scroller;
    engine::Ref<engine::Object> subscriptionPlaceholder;
    // Choose receives an index into this list, so its order must stay as it was shown.
    std::vector<WearableBadge> badges;
    std::optional<ActiveBadge> selected;  // the new choice, if it differs from the badge that the player wears
};

}  // namespace framework
