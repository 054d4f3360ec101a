#include "game/players/net/Denials.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Instantiate.h"
#include "engine/rooms/ValueRecord.h"
#include "game/data/MainGameData.h"
#include "game/map/Castle.h"
#include "game/players/PlayerController.h"
#include "game/players/net/Births.h"
#include "game/players/net/Calls.h"
#include "game/players/net/Corrections.h"
#include "game/players/net/DamageAllowance.h"
#include "game/players/net/NetControllers.h"

namespace game {

void Denials::Hear(const actions::Deny& denied, int device) {
    // All times are in seconds. An object counts as accepted if it wasn't denied for the time `forgotten`. An object
    // that is still denied after the time `patience` is removed; if it has died on the other device, after
    // `ofTheFallen`. `betweenTwo` is the shortest time between two attempts to create it there.
    constexpr double forgotten = 3, patience = 3, ofTheFallen = 1, betweenTwo = 0.4;
    MapObject* object = player.FindObjectBySpawnId(denied.spawnId, true);
    if (!object)
        return;
    const double now = engine::Clock::Get().RealTime();
    Denial& denial = denials[denied.spawnId];
    if (denial.since == 0 || now - denial.heard > forgotten)
        denial = {.since = now};
    denial.heard = now;
    if (denied.hasFallen && DamageAllowance::Get().Take(device, *object, object->Health.Hp)) {
        object->DecrementHp(object->Health.Hp, true);
    } else if (now - denial.since >= (denied.hasFallen ? ofTheFallen : patience)) {
        GiveWay(*object, denied.hasFallen);
    } else if (!denied.hasFallen && now - denial.told >= betweenTwo && Corrections::Get().MaySay()) {
        denial.told = now;
        TellAgain(*object);
    }
}

// The other device may have refused the object because it didn't know yet how much gold the player has earned.
void Denials::TellAgain(MapObject& object) {
    if (auto* view = object.Owner()->Get<engine::RoomView>())
        engine::RoomClient::Get().TellAgain(*view);
    if (const float damage = object.Health.MaxHp - object.Health.Hp; damage > 0)
        player.Start(TellWounds(&object, damage));
}

engine::Task<> Denials::TellWounds(engine::Ref<MapObject> object, float damage) {
    co_await engine::RealSeconds(0.5f);  // by then the other device has its new copy, which starts with full hit points
    if (object)
        object->Owner()->Get<engine::RoomView>()->Call(
            calls::SetDamage::Name,
            engine::AsValues(calls::SetDamage{damage, object->spawnId, object->PlayerId, false}));
}

void Denials::GiveWay(MapObject& object, bool hasFallen) {
    constexpr int mostGivenUp = 3;
    if (givenUp >= mostGivenUp || dynamic_cast<const Castle*>(&object))
        return;
    ++givenUp;
    if (hasFallen)
        return object.DecrementHp(object.Health.Hp, true);
    if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(object.idInConfig))
        player.GiveBackMoney(player.Shop.PriceOf(*model) / Births::SquadSize(player, *model));
    engine::Destroy(object.Owner());
}

}  // namespace game
