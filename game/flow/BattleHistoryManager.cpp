#include "game/flow/BattleHistoryManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Log.h"
#include "game/common/P.h"
#include "game/flow/ArenaConfig.h"
#include "game/flow/Saves.h"

namespace game {

BattleHistoryManager::BattleHistoryManager() {
    const std::optional<engine::Json> file = Saves::LoadFile(FileName);
    if (!file)
        return;
    try {
        engine::JsonReader reader(*file, FileName);
        history.Describe(reader);
    } catch (const engine::Error& error) {
        engine::Log(engine::LogLevel::Warning,
                    std::string("The battle history is damaged, and begins anew: ") + error.what());
        history = {};
    }
    KeepNewest();
}

void BattleHistoryManager::AddNewBattle(BattleData battle) {
    history.battles.push_back(std::move(battle));
    KeepNewest();
    engine::JsonWriter file;
    history.Describe(file);
    Saves::SaveFile(FileName, file.Result());
}

void BattleHistoryManager::KeepNewest() {
    const auto most = static_cast<std::size_t>(std::max(1, P::Get().arenaConfig->BattleHistoryLimit));
    if (history.battles.size() > most)
        history.battles.erase(history.battles.begin(), history.battles.end() - static_cast<std::ptrdiff_t>(most));
}

}  // namespace game
