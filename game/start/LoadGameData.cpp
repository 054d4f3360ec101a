#include "game/start/LoadGameData.h"

#include "engine/data/Log.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/common/P.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void LoadGameData() {
    LoadGameConfig();
    Saves::Get().Init();
    engine::Log(engine::LogLevel::Info, "INITED SAVES");
    MainGameData::Get().LoadUnitsFromBundle();
    ConditionsAndStates::Get().Init();
    P::Get().MenuUpgradeWorker = std::make_shared<UpgradeWorker>(true, "main_upgrades");
}

}  // namespace game
