#include "game/arena/BattleHistoryManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/progress/Saves.h"

namespace game {

// The file may belong to another castle that was on this device before. Its battles are then dropped.
BattleHistoryManager::BattleHistoryManager() {
    LoadHistory();
    const auto* save = framework::QNGC::Feature<framework::SaveFeature>();
    const std::string castle = save ? save->CastleName() : std::string();
    if (!history.castle.empty() && history.castle != castle)
        history = {};
    history.castle = castle;
    KeepNewest();
}

void BattleHistoryManager::LoadHistory() {
    const std::optional<engine::Json> file = Saves::Load(FileName);
    if (!file)
        return;
    try {
        engine::JsonReader reader(*file, FileName);
        history.Describe(reader);
    } catch (const engine::Error& error) {
        engine::Log(engine::LogLevel::Warning,
                    std::string("The battle history is damaged, so a new one was started: ") + error.what());
        history = {};
        Saves::SetAside(FileName);
    }
}

void BattleHistoryManager::SaveHistory() const { Saves::Save(engine::WriteRecord(history), FileName); }

void BattleHistoryManager::AddNewBattle(BattleData battle) {
    std::erase_if(history.battles, [&](const BattleData& one) { return !one.name.empty() && one.name == battle.name; });
    history.battles.push_back(std::move(battle));
    KeepNewest();
    SaveHistory();
}

const BattleData* BattleHistoryManager::Annul(const std::string& name) {
    const auto battle = std::ranges::find(history.battles, name, &BattleData::name);
    if (name.empty() || battle == history.battles.end())
        return nullptr;
    battle->name.clear();
    battle->playerRating -= std::exchange(battle->deltaRating, 0);
    SaveHistory();
    return &*battle;
}

void BattleHistoryManager::KeepNewest() {
    const auto most = static_cast<std::size_t>(std::max(1, P::Get().arenaConfig->BattleHistoryLimit));
    if (history.battles.size() > most)
        history.battles.erase(history.battles.begin(), history.battles.end() - static_cast<std::ptrdiff_t>(most));
}

}  // namespace game
