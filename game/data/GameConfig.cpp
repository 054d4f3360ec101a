#include "game/data/GameConfig.h"

#include <memory>
#include <sstream>

#include "framework/backend/content/ContentFiles.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/data/AiConfig.h"
#include "game/data/Config.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {

namespace {

constexpr const char* configName = "config.json";

template <class T>
std::shared_ptr<const T> Read(const char* name) {
    return std::make_shared<const T>(framework::ContentFiles::Get().ReadParams<T>(name));
}

}  // namespace

Config ShippedConfig() { return framework::ContentFiles::ReadShippedParams<Config>(configName); }

void LoadGameConfig() {
    P& p = P::Get();
    p.config = Read<Config>(configName);
    p.castlesConfig = Read<CastlesConfig>("castles.json");
    p.arenaConfig = Read<ArenaConfig>("arena_defaults.json");
    p.AiConfig = Read<AiConfig>("ai_config.json");

    p.playerNicknames.clear();
    std::istringstream lines(framework::ContentFiles::Get().ReadText("player_nick.txt"));
    for (std::string name; std::getline(lines, name);)
        if (!name.empty())
            p.playerNicknames.push_back(name);
}

}  // namespace game
