#include "framework/clans/badges/PlayerBadgesCodeAdapter.h"

#include <utility>

#include "engine/data/JsonView.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/QNGC.h"

namespace framework {

PlayerBadgesCodeAdapter::PlayerBadgesCodeAdapter(PlayerBadgesStorage& storage) : storage(storage) {}

PlayerBadgesCodeAdapter::~PlayerBadgesCodeAdapter() {
    if (auto* zelk = QNGC::Feature<ZELKFeature>())
        zelk->CoreUnsubscribeForBonusData(this);
}

void PlayerBadgesCodeAdapter::Subscribe() {
    if (auto* zelk = QNGC::Feature<ZELKFeature>())
        zelk->CoreSubscribeForBonusData(this);
    storage.OnBadgesInitialized.Connect(&storage, [this] { ApplyReplaceData(std::exchange(cacheBonusData, {})); });
}

BonusData PlayerBadgesCodeAdapter::ApplyCode(const BonusCode& code) {
    BonusData bonus;
    const engine::JsonView data = engine::JsonView(code.Data)["core"]["replace"];
    if (!data["badge_list"].HasValue())
        return bonus;
    bonus.HasOtherStuff = true;
    for (const auto& [name, value] : data["badge_list"].Items())
        if (!name.empty())
            bonus.dataContainer.Add(std::string(name), value.Tree());
    if (storage.GameConnected())
        ApplyReplaceData(data.Tree());
    else
        cacheBonusData = data.Tree();
    return bonus;
}

void PlayerBadgesCodeAdapter::ApplyReplaceData(const engine::Json& data) {
    const engine::JsonView badges = engine::JsonView(data)["badge_list"];
    if (badges.IsArray())
        for (const auto& [name, badge] : badges.Items())
            storage.UpdateBadgeProgress(badge["id"].Text(), badge["progress"].Double(),
                                        badge["is_delta_progress"].Bool());
}

}  // namespace framework
