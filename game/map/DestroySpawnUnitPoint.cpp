#include "game/map/DestroySpawnUnitPoint.h"

#include <optional>
#include <sstream>
#include <string>

#include "engine/base/Text.h"
#include "engine/data/Log.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavObstacle.h"
#include "game/battle/BattleManager.h"
#include "game/common/TransformExtension.h"
#include "game/players/PlayerController.h"
#include "game/units/UpgradeWorker.h"

namespace game {

static std::vector<int> ReadIds(const std::string& text) {
    std::vector<int> ids;
    std::istringstream list(text);
    for (std::string entry; std::getline(list, entry, ',');) {
        if (const std::optional<int> id = engine::ToNumber<int>(entry))
            ids.push_back(*id);
        else
            engine::Log(engine::LogLevel::Warning,
                        "DependPoints \"" + text + "\": \"" + entry + "\" is not a spawn id, so it was ignored");
    }
    return ids;
}

void DestroySpawnUnitPoint::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    SpawnUnitPoint::SetAllParameters(upgradeWorker, isUpdateParameter);
    const auto here = [&](UpgradableParam name) -> const PropertyData& {
        return upgradeWorker.GetRewritePropertyDataByName(spawnId, name);
    };
    delaySpawn = static_cast<float>(here(UpgradableParam::TimeActivate).GetValueInt());
    isHide = here(UpgradableParam::IsHide).GetValueBool();
    if (isHide)
        Hide();
    if (const PropertyData& depend = here(UpgradableParam::DependPoints);
        depend.upgradableParam == UpgradableParam::DependPoints)
        dependPoints = ReadIds(depend.value);
}

// A hidden gate can't be seen, tapped, bumped into or attacked, but it still sends out its waves.
void DestroySpawnUnitPoint::Hide() {
    isNotDestroy = true;
    engine::DestroyNow(Owner()->Get<engine::NavObstacle>());
    engine::DestroyNow(Owner()->Get<engine::TouchShape>());
    ClearAllChildren(*Owner());
}

void DestroySpawnUnitPoint::OnDestroy() {
    const engine::Ref<PlayerController> owner = AttachedPlayerController;
    SpawnUnitPoint::OnDestroy();
    if (isHide || !BattleManager::IsRunning())
        return;
    for (const int id : dependPoints)
        if (MapObject* other = owner ? owner->FindObjectBySpawnId(id, true) : nullptr)
            other->DestroyMapObject();
}

}  // namespace game
