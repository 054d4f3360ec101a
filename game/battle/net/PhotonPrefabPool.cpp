/*
 * Turns a template name and a position into a copy of a map object. Install hands Instantiate to
 * the room client as its copyTemplate hook, and nothing else here reaches it. The name is searched
 * only among the assets of the current battle, and the network components are added after the
 * object exists.
 */
#include "game/battle/net/PhotonPrefabPool.h"

#include <string>

#include "engine/data/Log.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "game/battle/BattleInitializer.h"
#include "game/map/MapController.h"
#include "game/players/net/NetMapObject.h"
#include "game/players/net/PhotonViews.h"
#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

void PhotonPrefabPool::Install() { engine::RoomClient::Get().copyTemplate = &Instantiate; }

engine::Object* PhotonPrefabPool::Instantiate(std::string_view templateName, engine::Vec3 position) {
    const engine::Asset<engine::Template> found = BattleInitializer::Get().FindUsedAssetByName(templateName);
    // Null stands for three cases: the name is unknown, there is no map controller, or the
    // template's root has no MapObject.
    const MapObject* prefab = found && !MapController::IsNull() ? found->Root().Get<MapObject>() : nullptr;
    if (!prefab) {
        engine::Log(engine::LogLevel::Warning,
                    std::string(templateName) + " is not among the templates of this battle.");
        return nullptr;
    }
    const MapController& map = *MapController::Get();
    // One test on the template decides both the parent on the map and whether positions are sent.
    const bool walks = dynamic_cast<const IMovable*>(prefab);
    engine::Object* object = engine::Instantiate(&found->Root(), position, walks ? map.MoveItems() : map.StaticItems());
    object->Add<engine::RoomView>()->sendsPosition = walks;
    object->Add<NetMapObject>();
    PhotonView::AddTo(*object);
    return object;
}

}  // namespace game
