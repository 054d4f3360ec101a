#include "game/data/GameConfig.h"

#include <sstream>

#include "game/common/P.h"
#include "game/data/AiConfig.h"
#include "game/data/CastlesConfig.h"
#include "game/data/Config.h"
#include "game/data/GameFiles.h"
#include "game/flow/ArenaConfig.h"

namespace game {

void LoadGameConfig() {
    P& p = P::Get();
    const GameFiles& files = GameFiles::Get();
    p.config = files.ReadConfig<Config>("config.json");
    p.castlesConfig = files.ReadConfig<CastlesConfig>("castles.json");
    p.arenaConfig = files.ReadConfig<ArenaConfig>("arena_defaults.json");
    p.AiConfig = files.ReadConfig<AiConfig>("ai_config.json");

    p.playerNicknames.clear();
    std::istringstream lines(files.ReadText("player_nick.txt"));
    for (std::string name; std::getline(lines, name);)
        if (!name.empty())  // an opponent needs a name
            p.playerNicknames.push_back(name);
}

}  // namespace game
