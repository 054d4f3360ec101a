#include "tools/program/DuelTrack.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"

namespace tools {

using game::BattleManager;
using nlohmann::json;

namespace {

double Rounded(float number) { return std::round(number * 100) / 100; }

}  // namespace

engine::Task<> DuelTrack::Follow() {
    constexpr double betweenRows = 0.1;
    double behind = 0, next = 0;
    while (BattleManager::IsRunning()) {
        const double played = engine::Clock::Get().RealTime();
        behind = std::max(behind, Now() - played);
        if (played >= next) {
            out << Row(behind) << '\n';
            behind = 0;
            next = played + betweenRows;
        }
        co_await engine::NextFrame();
    }
    out.flush();
}

double DuelTrack::Now() const {
    const std::chrono::duration<double> now = std::chrono::steady_clock::now().time_since_epoch();
    return now.count() * pace;
}

std::string DuelTrack::Row(double behind) const {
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
    return json{{"time", Now()}, {"behind", behind}, {"players", players}, {"sites", sites}, {"objects", objects}}
        .dump();
}

}  // namespace tools
