/*
 * Compares what a remote owner says he has with what this device shows. Earnings are settled
 * first, then listed objects that are absent here are denied, and objects that stay unlisted are
 * destroyed.
 */
#include "game/players/net/ReceivedSide.h"

#include <set>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerController.h"
#include "game/players/net/Corrections.h"
#include "game/players/net/NetControllers.h"

namespace game {

void ReceivedSide::Deny(int spawnId) {
    const PlayerController* me = BattleManager::ThisPlayerController();
    // MaySay comes last, so it is asked only about objects that are really absent here.
    if (me && !player.FindObjectBySpawnId(spawnId, true) && Corrections::Get().MaySay())
        NetSender::Send(*me, actions::Deny{player.PlayerId(), spawnId, Births.Believed.contains(spawnId)});
}

void ReceivedSide::Compare(const actions::Own& own) {
    // A last value without a partner is skipped.
    for (std::size_t i = 0; i + 1 < own.dug.size(); i += 2)
        Earnings.DugSoFar(own.dug[i], own.dug[i + 1]);
    Earnings.HomeSoFar(own.home);
    Earnings.Settle();

    const std::set<int> named(own.objects.begin(), own.objects.end());
    for (const int spawnId : named)
        Deny(spawnId);
    constexpr double patience = 2.5;  // seconds; after that, an object that its owner no longer lists is removed
    const double now = engine::Clock::Get().RealTime();
    std::map<int, double> missing;
    for (const NameAndMapObject& kind : player.SpawnObjects())
        for (MapObject* object : kind.MapObjects) {
            if (named.contains(object->spawnId))
                continue;
            const auto known = unnamed.find(object->spawnId);
            // Keeps the time of the first miss. With lists at 10, 11, 12 and 13 s, an object
            // missing since 10 goes at 13, as 3 > 2.5.
            missing[object->spawnId] = known == unnamed.end() ? now : known->second;
            if (now - missing[object->spawnId] > patience)
                engine::Destroy(object->Owner());
        }
    // Objects listed again drop out here, so their patience starts anew.
    unnamed = std::move(missing);
}

}  // namespace game
