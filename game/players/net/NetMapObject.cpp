#include "game/players/net/NetMapObject.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavAgent.h"
#include "engine/rooms/ValueRecord.h"
#include "engine/translations/TextTable.h"
#include "game/ai/FsmAgent.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/places/PlaceForObj.h"
#include "game/players/PlayerController.h"
#include "game/players/net/Calls.h"
#include "game/players/net/NetControllers.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"
#include "game/units/moves/MovableUnitByNavMesh.h"

namespace game {

void NetMapObject::OnRoomBorn(engine::RoomView& view) {
    if (view.IsMine()) {
        own = &view;
        return;
    }
    if (Join(view))
        return;
    engine::Log(engine::LogLevel::Warning,
                "Another player has created an object that the rules forbid, so it was removed.");
    engine::DestroyNow(Owner());
}

bool NetMapObject::Join(const engine::RoomView& view) {
    const auto birth = engine::FromValues<calls::Birth>(view.Data());
    auto* object = Owner()->Get<MapObject>();
    if (!birth || !object || !BattleManager::IsNetGame())
        return false;
    const Member* player = nullptr;
    for (const auto& member : BattleManager::Players())
        if (member->Id == birth->playerId && member->Device == view.OwnerNumber())
            player = member.get();
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(birth->idObject);
    if (!player || !player->PlayerController || !model)
        return false;

    auto* side = dynamic_cast<ReceivedSide*>(player->PlayerController.Get());
    if (side && !side->MayCreate(*model, birth->spawnId, object->Position())) {
        side->Deny(birth->spawnId);
        return false;
    }

    SpawnPlace where{.position = object->Position(), .spawnId = birth->spawnId, .object = object};
    if (!std::holds_alternative<std::monostate>(birth->place)) {
        if (!dynamic_cast<const InfoBuilding*>(model)) {
            engine::Log(engine::LogLevel::Error,
                        "Send bulding model but received not bulding id=" + std::to_string(birth->idObject));
            return false;
        }
        if (const int* place = std::get_if<int>(&birth->place))
            where.place = dynamic_cast<PlaceForObj*>(player->PlayerController->FindObjectBySpawnIdInPreSpawned(*place));
    }
    const auto& preset = player->MapSpawnPreset->listPreset;
    for (std::size_t i = 0; i < preset.size(); ++i)
        where.isFlip |= preset[i].flipX && player->PlayerController->PresetSpawnId(i) == birth->spawnId;

    engine::DestroyNow(Owner()->Get<FsmAgent>());
    engine::DestroyNow(Owner()->Get<engine::NavAgent>());
    if (auto* attacker = dynamic_cast<IAttacker*>(object))
        attacker->PauseAttack = true;
    PlaceForObj* taken = where.place && where.place->IsBuildOnPlace() ? std::exchange(where.place, nullptr) : nullptr;
    if (taken && !GiveWay(*taken, *player)) {
        player->PlayerController->AddMoney(player->PlayerController->Shop.PriceOf(*model));
        if (side)
            side->Births.Believed.erase(birth->spawnId);
        return false;
    }
    player->PlayerController->SpawnOne(*model, where);
    if (taken)
        Start(MoveIn(taken));
    Start(Watch());
    return true;
}

// If two players have built on the same place at the same time, the one with the lower id keeps it, and the other one
// gets the gold back.
bool NetMapObject::GiveWay(const PlaceForObj& place, const Member& next) {
    MapObject* stands = place.Occupant();
    if (!stands || !stands->IsPlayedHere())
        return !stands;
    constexpr double longestSilence = 10;  // seconds; after that the other player must have seen the building
    if (stands->PlayerId < next.Id || engine::Clock::Get().Time() - place.OccupiedSince() > longestSilence)
        return false;
    PlayerController& loser = *stands->AttachedPlayerController;
    loser.GiveBackMoney(loser.Shop.PriceOf(*MainGameData::Get().FindUnitOrBuildingModelById(stands->idInConfig)));
    if (loser.IsLocal()) {
        const engine::TextTable& texts = engine::TextTable::Get();
        Publish(ShowFullScreenAlertMsg(texts.Find("CANT_BUILD_TITLE"), texts.Find("CANT_BUILD_TEXT"), true));
    }
    engine::Destroy(stands->Owner());
    return true;
}

engine::Task<> NetMapObject::MoveIn(engine::Ref<PlaceForObj> place) {
    co_await engine::Until([&place] { return !place || !place->IsBuildOnPlace(); });
    if (auto* object = Owner()->Get<MapObject>(); object && place)
        place->BindObject(*object);
}

// Once the unit is initialized, its component is switched off: from then on, the unit only moves as the device that
// plays it says.
engine::Task<> NetMapObject::Watch() {
    // `ofAnybody` applies until the unit's own speed is known, in map units a second. After that, the copy may walk a
    // little faster than the unit, to catch up after late messages.
    constexpr float ofAnybody = 7.5f, inHaste = 1.25f;
    engine::RoomView& view = *Owner()->Get<engine::RoomView>();
    view.fastest = ofAnybody;
    const float silence = engine::RoomClient::Get().Silence();  // the unit may have walked since it was created
    const engine::Ref<MapObject> object = Owner()->Get<MapObject>();
    co_await engine::Until([&] { return !object || object->Initialized(); });
    if (!object || !dynamic_cast<IMovable*>(object.Get()))
        co_return;
    object->SetEnabled(false);
    if (const auto* walker = dynamic_cast<const MovableUnitByNavMesh*>(object.Get()))
        view.fastest = walker->Speed.Own() * inHaste;
    view.CatchUp(silence);
}

void NetMapObject::OnDestroy() {
    if (own)
        engine::RoomClient::Get().Destroy(*own);
}

}  // namespace game
