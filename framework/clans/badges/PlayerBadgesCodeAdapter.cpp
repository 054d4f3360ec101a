/*
 * Applies the badges in a bonus code to PlayerBadgesStorage while it is subscribed to the feature
 * that hands out codes.
 */
#include "framework/clans/badges/PlayerBadgesCodeAdapter.h"

#include "engine/data/JsonView.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/QNGC.h"

namespace framework {

PlayerBadgesCodeAdapter::PlayerBadgesCodeAdapter(PlayerBadgesStorage& storage) : storage(storage) {}

PlayerBadgesCodeAdapter::~PlayerBadgesCodeAdapter() {
    // The feature was given a pointer to this object and must forget it now; the feature itself
    // may already be gone.
    if (auto* zelk = QNGC::Feature<ZELKFeature>())
        zelk->CoreUnsubscribeForBonusData(this);
}

void PlayerBadgesCodeAdapter::Subscribe() {
    if (auto* zelk = QNGC::Feature<ZELKFeature>())
        zelk->CoreSubscribeForBonusData(this);
}

BonusData PlayerBadgesCodeAdapter::ApplyCode(const BonusCode& code) {
    BonusData bonus;
    const engine::JsonView badges = engine::JsonView(code.Data)["core"]["replace"]["badge_list"];
    bonus.HasOtherStuff = badges.HasValue();
    // Entries of a plain list have no name and are applied here as badge progress. Named entries
    // are left alone and handed back in the bonus.
    for (const auto& [name, badge] : badges.Items())
        if (name.empty())
            storage.UpdateBadgeProgress(badge["id"].Text(), badge["progress"].Double(),
                                        badge["is_delta_progress"].Bool());
        else
            bonus.dataContainer.Add(std::string(name), badge.Tree());
    return bonus;
}

}  // namespace framework
