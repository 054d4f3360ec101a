#include "game/players/Preparation.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/PlayerController.h"
#include "game/units/UpgradeWorker.h"

namespace game {

Preparation::Preparation(PlayerController& player, const ModelSpawnMapObject& model)
    : Model(model), Price(player.Shop.PriceOf(model)), player(&player) {
    player.Shop.preparations.push_back(this);
    player.DecrementMoney(Price);
}

Preparation::~Preparation() {
    if (!player)
        return;
    std::erase(player->Shop.preparations, this);
    if (!isSpent)
        player->GiveBackMoney(Price);
}

void Preparation::Begin() {
    begin = engine::Clock::Get().Time();
    coolDown =
        player->UpgradeWorker()->GetPropertyDataByName(Model.idObject, UpgradableParam::CoolDown).GetValueFloat();
    player->onStartBuild.Raise(coolDown);
}

bool Preparation::IsReady() const {
    return HasBegun() && engine::Clock::IsOver(begin + coolDown, engine::Clock::Get().Time());
}

float Preparation::Progress() const {
    if (!HasBegun())
        return 0;
    const auto passed = static_cast<float>(engine::Clock::Get().Time() - begin);
    return coolDown > 0 ? std::min(passed / coolDown, 1.0f) : 1;
}

}  // namespace game
