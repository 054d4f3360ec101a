#include "game/players/net/Earnings.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void Earnings::Tell(std::int64_t& known, std::int64_t gold) {
    constexpr std::int64_t most = 1'000'000;  // more gold than any map has
    if (gold <= known || gold > most)
        return;
    known = gold;
    Settle();
}

void Earnings::LookAround() {
    for (const PlaceForCave* place : player.FindObjectsInPreSpawned<PlaceForCave>())
        if (const MapObject* mine = place->Occupant(); mine && mine->PlayerId == player.PlayerId())
            sites[place->spawnId].stood = engine::Clock::Get().RealTime();
}

void Earnings::Settle() {
    LookAround();
    std::int64_t dug = 0;
    for (const auto& [number, site] : sites) {
        Believe(number, site);
        dug += player.Dug[number];
    }
    if (const std::int64_t brought = std::min(home, dug) - player.PlayerCraftGold; brought > 0) {
        player.PlayerCraftGold += brought;
        player.AddMoney(brought);
    }
}

void Earnings::Believe(int number, const Site& site) {
    constexpr double digsOn = 10;  // seconds until the other device knows that the mine is destroyed
    constexpr float atOnce = 10;   // seconds of digging that may be reported at once, because messages come in bursts
    auto* place = dynamic_cast<PlaceForCave*>(player.FindObjectBySpawnIdInPreSpawned(number));
    const double now = engine::Clock::Get().RealTime();
    const engine::Allowance::Rate rate{.eachSecond = EachSecond(), .atOnce = EachSecond() * atOnce};
    const std::int64_t gold =
        std::min(site.told - player.Dug[number], static_cast<std::int64_t>(digging.Left(rate, now)));
    if (!place || gold <= 0 || now - site.stood > digsOn)
        return;
    digging.Charge(static_cast<double>(gold), rate, now);
    player.Dug[number] += gold;
    place->OnDecrementGold(gold);
}

float Earnings::EachSecond() const {
    const ModelSpawnMapObject* worker = PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    if (!worker)
        return 0;
    const auto valueOf = [&](UpgradableParam name) {
        return player.UpgradeWorker()->GetPropertyDataByName(worker->idObject, name).GetValueFloat();
    };
    const auto* computer = dynamic_cast<const PlayerControllerAI*>(&player);
    const float bonus = computer ? static_cast<float>(computer->MostBonusMoney()) : 0;
    // Counts at least one worker: the last one may be dead here and still digging on the other device.
    return static_cast<float>(std::max(player.GetCountsObject("Worker"), 1)) *
           (valueOf(UpgradableParam::WorkerCraft) + bonus) / std::max(valueOf(UpgradableParam::WorkerTimeCraft), 0.1f);
}

}  // namespace game
