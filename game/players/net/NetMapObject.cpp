#include "game/players/net/NetMapObject.h"

#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/match/Rooms.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavAgent.h"
#include "game/ai/FsmAgent.h"
#include "game/data/InfoBuilding.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/map/places/PlaceForObj.h"
#include "game/players/PlayerController.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

using engine::At;

void NetMapObject::OnRoomBorn(engine::RoomView& view) {
    if (view.IsMine()) {
        own = &view;
        return;
    }
    if (Join(view))
        return;
    engine::Log(engine::LogLevel::Warning, "Another player has made what he may not, and nobody will see it.");
    engine::DestroyNow(Owner());
}

bool NetMapObject::Join(const engine::RoomView& view) {
    const engine::Values& data = view.Data();
    const int *playerId = At<int>(data, 0), *id = At<int>(data, 1), *spawnId = At<int>(data, 2);
    auto* object = Owner()->Get<MapObject>();
    if (!playerId || !id || !spawnId || !object || !BattleManager::IsNetGame())
        return false;
    const Member* player = nullptr;
    for (const auto& member : BattleManager::Players())
        if (member->Id == *playerId && member->Device == view.OwnerNumber())
            player = member.get();
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(*id);
    if (!player || !player->PlayerController || !model)
        return false;

    SpawnPlace where{.position = object->Position(), .spawnId = *spawnId, .object = object};
    if (data.size() > 3) {
        if (!dynamic_cast<const InfoBuilding*>(model)) {
            engine::Log(engine::LogLevel::Error,
                        "Send bulding model but received not bulding id=" + std::to_string(*id));
            return false;
        }
        if (const int* place = At<int>(data, 3))
            where.place = dynamic_cast<PlaceForObj*>(player->PlayerController->FindObjectBySpawnIdInPreSpawned(*place));
    }
    const auto& preset = player->MapSpawnPreset->listPreset;
    for (std::size_t i = 0; i < preset.size(); ++i)
        where.isFlip |= preset[i].flipX && player->PlayerController->PresetSpawnId(i) == *spawnId;

    engine::DestroyNow(Owner()->Get<FsmAgent>());
    engine::DestroyNow(Owner()->Get<engine::NavAgent>());
    if (auto* attacker = dynamic_cast<IAttacker*>(object))
        attacker->PauseAttack = true;
    player->PlayerController->SpawnOne(*model, where);
    Start(Watch());
    return true;
}

// Once it stands there, a unit is not moved from within.
engine::Task<> NetMapObject::Watch() {
    const engine::Ref<MapObject> object = Owner()->Get<MapObject>();
    co_await engine::Until([&] { return !object || object->Initialized(); });
    if (dynamic_cast<IMovable*>(object.Get()))
        object->SetEnabled(false);
}

void NetMapObject::OnDestroy() {
    if (own)
        engine::Rooms::Get().Destroy(*own);
}

}  // namespace game
