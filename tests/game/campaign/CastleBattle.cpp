#include "tests/game/campaign/CastleBattle.h"

#include <cmath>

#include "app/Classes.h"
#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/objects/Scenes.h"
#include "game/common/P.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/GameOverController.h"
#include "game/flow/MenuScene.h"
#include "game/flow/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

constexpr double longest = 900;  // seconds

const InfoUpgrade& UpgradeOf(int id) { return *MainGameData::Get().FindUnitOrBuildingModelById(id)->GetUpgrade(); }

void Train(const Strength& strength) {
    constexpr int castle = 1;
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    const std::string all = strength.cards + ":201";  // his tower, too
    for (const std::string_view card : engine::Split(all, ':'))
        worker.UpgradeToLevel(strength.level - 1, UpgradeOf(engine::ToNumber<int>(card).value()), true);
    const auto forFree = [](std::int64_t, std::int64_t) { return true; };
    for (int level = 1; level < strength.castle; ++level)
        for (const UpgradableParam value : {UpgradableParam::HP, UpgradableParam::Attack})
            worker.AcceptUpgradeOneProperty(UpgradeOf(castle), value, forFree, nullptr);
    Saves::Get().PutString("slots_units0", strength.cards);
}

}  // namespace

CastleBattle::CastleBattle(int castle, const Strength& strength, std::uint32_t seed)
    : stage((app::RegisterClasses(), engine::AppOptions{.scene = "Start", .seed = seed})) {
    if (!stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }))
        throw engine::Error("the game does not start");
    stage.Advance(engine::Seconds(0.5f));
    Train(strength);
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
    if (!stage.Until(BattleManager::IsRunning))
        throw engine::Error("the battle does not start");
    begin = engine::Clock::Get().Time();
    stage.Advance(engine::Seconds(1));
}

void CastleBattle::Play() {
    commander.Act();
    Wait();
}

void CastleBattle::Wait() { stage.Advance(engine::Seconds(1)); }

double CastleBattle::Time() const { return engine::Clock::Get().Time() - begin; }
bool CastleBattle::IsOver() const { return !BattleManager::IsRunning() || Time() > longest; }

bool CastleBattle::IsWon() const {
    return !BattleManager::IsRunning() && GameOverController::Get().State() == GameOverState::Win;
}

std::string CastleBattle::Report() const {
    const GameOverController& result = GameOverController::Get();
    return (BattleManager::IsRunning() ? "No end"
                                       : engine::NameOf(result.State()) + ", " + engine::NameOf(result.Status())) +
           ", after " + std::to_string(std::lround(Time())) + " s";
}

}  // namespace game
