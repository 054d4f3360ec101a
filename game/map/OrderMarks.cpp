/*
 * Listens to the move and attack orders of the local player and answers each with a blinking mark,
 * a dotted path and a sound. Marks come from two pools, one for moves and one for attacks, and go
 * back when their animation ends. Only one path is shown at a time: its dots are in `line` and the
 * task that will remove them is in `showing`, so a new order can clear both.
 */
#include "game/map/OrderMarks.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/objects/RentPool.h"
#include "engine/paths/Navigation.h"
#include "engine/sound/SoundClip.h"
#include "game/battle/BattleManager.h"
#include "game/common/SoundManager.h"
#include "game/players/PlayerController.h"
#include "game/units/moves/MovableUnitByNavMesh.h"
#include "game/units/moves/TargetMoveForTransform.h"

namespace game {

OrderMarks::OrderMarks() = default;
OrderMarks::~OrderMarks() = default;

void OrderMarks::Describe(engine::Archive& archive) {
    archive("path", path)("blinkTarget", blinkTarget)("blinkAttack", blinkAttack)("sounds", sounds);
}

void OrderMarks::OnStart() {
    poolBlinksTargets = std::make_unique<PoolBlinksTarget>(blinkTarget.Get(), Owner());
    poolBlinksAttacks = std::make_unique<PoolBlinksTarget>(blinkAttack.Get(), Owner());
    Start(Listen());
}

engine::Task<> OrderMarks::Listen() {
    // The player's controller is only asked for once the battle runs; if there is none even then,
    // orders get no answer.
    co_await engine::Until([] { return BattleManager::IsRunning(); });
    PlayerController* player = BattleManager::ThisPlayerController();
    if (!player)
        co_return;
    player->Orders.onMove.Connect(this, [this](engine::Vec3 place) { Answer(place); });
    player->Orders.onAttack.Connect(this, [this](const MapObject& target) { Answer(target.Position(), &target); });
}

void OrderMarks::Answer(engine::Vec3 place, const MapObject* attacked) {
    engine::Object* mark = CreateBlinkTarget(attacked != nullptr, place);
    // The mark of an attack follows its target, while that of a move stays at the place.
    if (mark && attacked)
        mark->Add<TargetMoveForTransform>()->MoveTo = attacked->Owner();
    // The old task must stop before its dots are returned. Otherwise it would go on waiting for
    // the old units and then clear the `line` of the new order.
    showing.Stop();
    if (path)
        path->ReturnAllPathPoints(line);
    if (const PlayerController* player = BattleManager::ThisPlayerController())
        showing = Start(DrawGroupPath(player->Orders.CentralPointUnit(), place, attacked != nullptr));
    // Range excludes its upper end, so size() is a valid bound, but the list must not be empty.
    if (!sounds.empty() && !SoundManager::IsNull() && SoundManager::Get()->SoundEnabled())
        SoundManager::PlaySound(sounds[engine::Random::Get().Range(0, static_cast<int>(sounds.size()))]);
}

engine::Object* OrderMarks::CreateBlinkTarget(bool isAttack, engine::Vec3 place) {
    PoolBlinksTarget& pool = isAttack ? *poolBlinksAttacks : *poolBlinksTargets;
    BlinkTarget* mark = pool.Rent();
    if (!mark)
        return nullptr;
    mark->Owner()->SetPosition(place);
    // The callback keeps a reference to the pool itself, which stays valid because OnStart makes
    // each pool once and nothing replaces it.
    mark->PlayAnim([&pool, mark] { pool.Return(mark); });
    return mark->Owner();
}

engine::Task<> OrderMarks::DrawGroupPath(engine::Vec3 from, engine::Vec3 to, bool isAttack) {
    if (!path)
        co_return;
    constexpr float secondsUntilTheyMove = 0.3f;
    const engine::Path way = engine::Navigation::Get().Find(from, to);
    // Stored in the member, not in the task, so that Answer can return the dots when it stops this
    // task early.
    line = path->DrawPath(way.corners, from, isAttack);
    std::vector<engine::Ref<MovableUnitByNavMesh>> sent;
    // The selection is copied now, since the player may select other units while these still walk.
    for (MapObject* unit : BattleManager::ThisPlayerController()->Selection.SelectedUnits())
        if (auto* walker = dynamic_cast<MovableUnitByNavMesh*>(unit))
            sent.emplace_back(walker);
    // Units may not be moving yet right after the order; without this pause they would be erased
    // below and the path would vanish at once.
    co_await engine::Seconds(secondsUntilTheyMove);
    // A unit that has stopped once no longer counts, even if it moves on.
    co_await engine::Until([&sent] {
        std::erase_if(sent, [](const auto& unit) { return !unit || !unit->IsMoving(); });
        return sent.empty();
    });
    path->ReturnAllPathPoints(line);
}

}  // namespace game
