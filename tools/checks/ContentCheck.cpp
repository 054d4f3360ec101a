#include "tools/checks/ContentCheck.h"

#include <exception>

#include "engine/data/Log.h"
#include "framework/backend/content/ContentFiles.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/data/PrefabLinks.h"
#include "tools/checks/CastlesCheck.h"
#include "tools/checks/ConfigCheck.h"
#include "tools/checks/LiveCheck.h"
#include "tools/checks/MapsCheck.h"
#include "tools/checks/NamesCheck.h"
#include "tools/checks/OpponentsCheck.h"
#include "tools/checks/RewardsCheck.h"
#include "tools/checks/UnitsCheck.h"

namespace tools {

using namespace game;

std::vector<std::string> CheckContent() {
    std::vector<std::string> faults;
    // When the game finds an unknown value, it only logs a warning such as "0.120 W records/...". Here, that is a
    // fault.
    const engine::LogListener warnings([&](engine::LogLevel level, const std::string& line) {
        if (level == engine::LogLevel::Warning)
            faults.push_back(line.substr(line.find(" W ") + 3));
    });
    framework::ContentFiles& files = framework::ContentFiles::Get();
    files.onUseless = [&](const std::string& name, const std::exception& why) { FileCheck(faults, name).Say(why); };
    MainGameData::Get().LoadUnitsFromBundle();
    LoadGameConfig();
    NamesCheck(faults).Run();
    UnitsCheck(faults).Run();
    ConfigCheck(faults).Run();
    CastlesCheck(faults).Run();
    MapsCheck(faults).Run();
    OpponentsCheck(faults).Run();
    LiveCheck(faults).Run();
    RewardsCheck(faults).Run();
    try {
        PrefabLinks::Get();
    } catch (const std::exception& error) {
        faults.push_back(std::string("PrefabLinks.json: ") + error.what());
    }
    files.onUseless = {};
    return faults;
}

}  // namespace tools
