#include "game/battle/SelfPlay.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/base/Enums.h"
#include "engine/core/App.h"
#include "engine/core/Broker.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/battle/BattleInitializer.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/common/GameMessages.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/Squad.h"

namespace game {

namespace {

constexpr float secondsBetweenSquads = 15;
constexpr int squadsPerSide = 40;  // after that, a battle with Leads::All ends in a tie

const MapObject* CastleOf(const Member& member) {
    return member.PlayerController ? member.PlayerController->FirstCastle() : nullptr;
}

bool LeadsItself(const Member& member) {
    const auto* computer = dynamic_cast<const PlayerControllerAI*>(member.PlayerController.Get());
    return computer && computer->Thinks();
}

bool HasCastle(const Member& member) {
    const MapObject* castle = CastleOf(member);
    return castle && (!castle->Initialized() || castle->Health.Hp > 0);  // the ruin of a castle stays on the map
}

}  // namespace

void SelfPlay::Begin(Leads whom) {
    leads = whom;
    report.clear();
    playing.Stop();
    playing = engine::App::Get().Start(Play());
    gameOver = engine::Broker::Get().Subscribe(MessageID::GameOver, [this](const engine::Message&) { WriteReport(); });
}

engine::Task<> SelfPlay::Play() {
    co_await engine::Until(BattleManager::IsRunning);
    begin = engine::Clock::Get().Time();
    // Keeps this battle's settings and members until this task ends. The player may begin another battle before that.
    const std::shared_ptr<Member> first = BattleManager::Share(*BattleManager::Players().front());
    const auto isOn = [battle = &BattleManager::Settings()] {
        return BattleManager::IsRunning() && &BattleManager::Settings() == battle;
    };
    std::vector<const Member*> led;
    for (const auto& member : BattleManager::Players())
        if (!LeadsItself(*member) && (leads == Leads::All || (member.get() != BattleManager::ThisPlayer() &&
                                                              member->PlayerType != PlayerType::Neutral)))
            led.push_back(member.get());
    for (int round = 0; round < squadsPerSide; ++round) {
        for (const Member* member : led)
            Reinforce(*member, round);
        co_await engine::NextFrame();  // new units can receive orders from the next frame on
        if (!isOn())
            co_return;
        for (const Member* member : led)
            Attack(*member);
        co_await engine::Seconds(secondsBetweenSquads);
        if (!isOn())
            co_return;
    }
    if (leads == Leads::All)
        BattleManager::Get().GameOver(GameOverState::Tie, GameOverStatus::Debug);
}

void SelfPlay::Reinforce(const Member& member, int round) {
    const std::vector<int> cards = CardsOf(member);
    if (!HasCastle(member) || cards.empty() || !member.PlayerController->IsPlayedHere() ||
        member.PlayerController->CountSquads() >= member.PlayerController->Shop.MaxCount(CategorySpawnObject::Units))
        return;
    const ModelSpawnMapObject& card = *MainGameData::Get().FindUnitOrBuildingModelById(cards[round % cards.size()]);
    BattleInitializer::Get().FindUsedAssetByName(card.spawnObjectRef);
    if (const InfoUpgrade* upgrade = card.GetUpgrade(); upgrade && member.PlayerType != PlayerType::Player) {
        const int level = Deck::GetCpuUnitLevel(card.idObject, BattleManager::CastleConfig(),
                                                Deck::CalcAverageLevelMostUpgradeUnits());
        member.PlayerController->UpgradeWorker()->UpgradeToLevel(level - 1, *upgrade, false);
    }
    if (leads == Leads::Enemies)
        member.PlayerController->Shop.Buy(card, {});  // the computer pays, too, to be fair to the player
    else
        member.PlayerController->SpawnObject(card);
}

std::vector<int> SelfPlay::CardsOf(const Member& member) const {
    std::vector<int> cards;
    const auto add = [&](std::int64_t id) {
        const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(id));
        if (model && model->categorySpawnObject == CategorySpawnObject::Units && !model->spawnObjectRef.empty())
            cards.push_back(model->idObject);
    };
    if (member.PlayerType != PlayerType::Player)
        std::ranges::for_each(BattleManager::CastleConfig().Units, add);
    if (cards.empty())
        for (const Deck::Unit& card : member.PlayerData->Deck.Units)
            add(card.Id);
    if (cards.empty())
        for (const auto& model : MainGameData::Get().unitsModel())
            if (const auto* unit = dynamic_cast<const ModelSpawnMapObject*>(model.get()); unit && unit->isOpenByDefault)
                add(unit->idObject);
    return cards;
}

void SelfPlay::Attack(const Member& member) {
    if (!member.PlayerController || !member.PlayerController->IsPlayedHere())
        return;
    const std::vector<Member*> enemies = BattleManager::GetEnemyPlayers(member, true);
    if (std::ranges::any_of(enemies, [](const Member* enemy) { return HasCastle(*enemy); })) {
        Publish(GlobalControlMsg(GlobalControlType::AttackCastleEnemy, member.Id, true));
        return;
    }
    for (const Member* enemy : enemies)
        if (enemy->PlayerController)
            for (const NameAndMapObject& kind : enemy->PlayerController->SpawnObjects())
                if (MapObject* target = kind.FirstMapObject(); target && target->CanBeAttacked()) {
                    for (const auto& squad : member.PlayerController->Squads())
                        squad->AttackAllUnitsTo(*target, true);
                    return;
                }
}

void SelfPlay::WriteReport() {
    const GameOverController& result = GameOverController::Get();
    report = engine::NameOf(result.State()) + ", " + engine::NameOf(result.Status()) + ", after " +
             std::to_string(std::lround(engine::Clock::Get().Time() - begin)) + " s.";
    for (const auto& member : BattleManager::Players())
        if (const MapObject* castle = CastleOf(*member))
            report += " " + member->PlayerData->Name + "'s castle: " + std::to_string(std::lround(castle->Health.Hp)) +
                      " of " + std::to_string(std::lround(castle->Health.MaxHp)) + ".";
}

}  // namespace game
