#include "app/DuelTrack.h"

#include <chrono>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Waits.h"
#include "engine/match/Rooms.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"

namespace app {

using game::BattleManager;
using nlohmann::json;

namespace {

double Rounded(float number) { return std::round(number * 100) / 100; }

}  // namespace

engine::Task<> DuelTrack::Follow() {
    while (BattleManager::IsRunning()) {
        out << Row() << '\n';
        co_await engine::RealSeconds(0.1f);
    }
    out.flush();
}

std::string DuelTrack::Row() const {
    // All processes of one machine read the same clock.
    const std::chrono::duration<double> now = std::chrono::steady_clock::now().time_since_epoch();
    json players = json::array(), sites = json::array(), objects = json::array();
    for (const auto& member : BattleManager::Players()) {
        if (!member->PlayerController)
            continue;
        const game::PlayerController& player = *member->PlayerController;
        players.push_back(
            {{"mine", player.IsPlayedHere()}, {"gold", player.PlayerCraftGold}, {"age", player.CastleLevel()}});
        for (const game::NameAndMapObject& kind : player.SpawnObjects())
            for (const game::MapObject* object : kind.MapObjects)
                objects.push_back({member->Id, object->spawnId, object->idInConfig, Rounded(object->Position().x),
                                   Rounded(object->Position().y), Rounded(object->Health.Hp)});
    }
    for (const auto* site : BattleManager::ThisPlayerController()->FindObjectsInPreSpawned<game::PlaceForCave>())
        sites.push_back({site->CurrentCapacity(), site->IsBuildOnPlace()});
    return json{{"time", now.count() * pace}, {"players", players}, {"sites", sites}, {"objects", objects}}.dump();
}

}  // namespace app
