#include "game/players/net/PhotonViews.h"

#include <algorithm>
#include <utility>

#include "engine/data/Log.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Object.h"
#include "game/data/MainGameData.h"
#include "game/flow/Member.h"
#include "game/map/Castle.h"
#include "game/map/Cave.h"
#include "game/map/places/PlaceForCave.h"
#include "game/map/towers/ProtectBuild.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/net/DamageAllowance.h"
#include "game/units/Effect.h"
#include "game/units/Hit.h"
#include "game/units/SpineAnimation.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/effects/InvisibilityAndDoubleDamage.h"
#include "game/units/shots/DistanceFightUnit.h"
#include "game/units/worker/Worker.h"

namespace game {

using engine::At;
using engine::Values;

void PhotonView::AddTo(engine::Object& object) {
    object.Add<HpPhotonView>();
    object.Add<SpineAnimationView>();
    if (object.Get<DistanceFightUnit>())
        object.Add<ShootBulletDistanceUnitView>();
    if (object.Get<ProtectBuild>() || object.Get<Castle>())
        object.Add<ShootBulletView>();
    object.Add<AbilityView>();
    if (object.Get<EffectsUnit>())
        object.Add<VisualEffectView>();
    if (object.Get<Cave>())
        object.Add<CavePhotonView>();
    if (object.Get<Worker>())
        object.Add<WorkerStatesView>();
}

engine::RoomView& PhotonView::View() const { return *Owner()->Get<engine::RoomView>(); }

void PhotonView::OnOwnersCall(std::string_view call, std::function<void(const Values&)> answer) {
    View().On(call).Connect(this, [this, answer = std::move(answer)](const Values& arguments, int sender) {
        if (!IsMine() && sender == View().OwnerNumber())
            answer(arguments);
    });
}

bool PhotonView::IsMeantBy(const Values& arguments, std::size_t place) const {
    constexpr std::size_t spawnId = 2;  // of what both devices were told when it came
    const int *id = At<int>(arguments, place), *own = At<int>(View().Data(), spawnId);
    return id && own && *id == *own;
}

// Hit points.

void HpPhotonView::OnStart() {
    mapObject = Owner()->Get<MapObject>();
    if (!mapObject)
        return;
    mapObject->OnDecrementHp.Connect(
        this, [this, object = engine::Keep<MapObject>(mapObject.Get())](float damage, bool animate) {
            if (std::exchange(isHearing, false))
                return;  // but not what follows from it
            // Blows and healing may come in another order there, and leave a little that does not exist here.
            const bool isDead = object->Health.Hp <= 0;
            Send("SetDamage",
                 {isDead ? damage + object->Health.MaxHp : damage, object->spawnId, object->PlayerId, animate});
        });
    View().On("SetDamage").Connect(this, [this](const Values& arguments, int sender) { Hurt(arguments, sender); });
    if (!IsMine())
        mapObject->OnShowAttackRing.Connect(this, [this](bool isShow) {
            Send("ShowAttackRingRPC", {mapObject ? mapObject->spawnId : 0, isShow});
        });
    View().On("ShowAttackRingRPC").Connect(this, [this](const Values& arguments, int) {
        const bool* isShow = At<bool>(arguments, 1);
        if (IsMine() && mapObject && isShow && IsMeantBy(arguments, 0))
            mapObject->ShowAttackRing(*isShow);
    });
}

void HpPhotonView::Hurt(const Values& arguments, int sender) {
    const float* damage = At<float>(arguments, 0);
    const int* playerId = At<int>(arguments, 2);
    const bool* animate = At<bool>(arguments, 3);
    if (!mapObject || !damage || !playerId || !animate || !IsMeantBy(arguments, 1) || *playerId != mapObject->PlayerId)
        return;
    // More than it has left does not count, and who owns it may hurt it as he likes.
    if (*damage > 0
            ? IsMine() && !DamageAllowance::Get().Take(sender, *mapObject, std::min(*damage, mapObject->Health.Hp))
            : !MayHeal(-*damage, sender))
        return TakeBack(*damage);
    isHearing = true;
    mapObject->DecrementHp(*damage, *animate);
    isHearing = false;
}

// After a silence somebody may strike where this one has not been for long: there it must not stay wounded.
void HpPhotonView::TakeBack(float damage) {
    constexpr float eachSecond = 1, atOnce = 5;
    if (IsMine() && damage > 0 && dynamic_cast<const FightUnit*>(mapObject.Get()) &&
        refusals.Take(1, eachSecond, atOnce))
        Send("SetDamage", {-std::min(damage, mapObject->Health.MaxHp), mapObject->spawnId, mapObject->PlayerId, false});
}

// Fighters alone are healed, by their own side, and now and then a shield has stopped a blow that was felt here.
bool HpPhotonView::MayHeal(float points, int sender) {
    constexpr float eachSecond = 0.3f, atOnce = 4;  // times all that it can have
    const float most = mapObject->Health.MaxHp;
    return sender == View().OwnerNumber() && dynamic_cast<const FightUnit*>(mapObject.Get()) &&
           healing.Take(points, most * eachSecond, most * atOnce);
}

// Abilities.

void AbilityView::OnCreate() {
    mapObject = Owner()->Get<MapObject>();
    View().On("BeginEffect").Connect(this, [this](const Values& arguments, int sender) { Suffer(arguments, sender); });
    OnOwnersCall("LendHp", [this](const Values& arguments) {
        const float *points = At<float>(arguments, 0), *most = At<float>(arguments, 1);
        if (mapObject && points && most && MayLend(*points, *most))
            mapObject->LendHp(*points, *most);
    });
    OnOwnersCall("ShowLooks", [this](const Values& arguments) {
        const bool* isInvisible = At<bool>(arguments, 0);
        const float *pace = At<float>(arguments, 1), *red = At<float>(arguments, 2), *green = At<float>(arguments, 3),
                    *blue = At<float>(arguments, 4), *alpha = At<float>(arguments, 5);
        if (!mapObject || !isInvisible || !pace || !red || !green || !blue || !alpha)
            return;
        mapObject->IsInvisibility = *isInvisible && CanHide();
        if (!mapObject->spineAnimation)
            return;
        mapObject->spineAnimation->Pace = std::clamp(*pace, 0.0f, 10.0f);
        mapObject->spineAnimation->Tint = engine::Color{*red, *green, *blue, *alpha};
    });
}

// A shield is as good as the one who lends it. Each unit has one at a time, and gives back no more than it was lent.
bool AbilityView::MayLend(float points, float most) {
    constexpr float tolerance = 1.01f, eachSecond = 0.5f, atOnce = 2;
    if (points <= 0)
        return -points <= std::exchange(lent, 0.0f) * tolerance;
    float strongest = 0;
    if (const PlayerController* player = mapObject->AttachedPlayerController.Get())
        for (const NameAndMapObject& kind : player->SpawnObjects())
            for (const MapObject* lender : kind.MapObjects)
                for (const EffectModel& with : lender->Effects.EffectModels)
                    strongest = std::max(strongest, with[EffectParam::FactorHpMagicShield] * lender->Attack);
    strongest *= tolerance;
    ownHp = ownHp > 0 ? ownHp : mapObject->Health.MaxHp;
    if (mapObject->Health.MaxHp + most > ownHp + strongest ||
        !shields.Take(points, strongest * eachSecond, strongest * atOnce))
        return false;
    lent = points;
    return true;
}

bool AbilityView::CanHide() const {
    return std::ranges::any_of(mapObject->Effects.EffectModels, [](const EffectModel& with) {
        return dynamic_cast<const InvisibilityAndDoubleDamage*>(with.effect.get());
    });
}

void AbilityView::OnStart() {
    if (!mapObject)
        return;
    if (!IsMine()) {
        mapObject->Effects.onSufferElsewhere.Connect(this, [this](const Hit& hit, const EffectModel& with) {
            const auto index = &with - hit.attacker->Effects.EffectModels.data();
            Send("BeginEffect", {hit.attacker->spawnId, static_cast<int>(index)});
        });
        return;
    }
    mapObject->OnLendHp.Connect(this, [this](float points, float most) { Send("LendHp", {points, most}); });
    mapObject->OnInvisibility.Connect(this, [this] { TellLooks(); });
    if (mapObject->spineAnimation)
        mapObject->spineAnimation->onLooks.Connect(this, [this] { TellLooks(); });
    TellLooks();  // it may be cloaked from its birth
}

// Without the darker shade of those whom their player has not selected.
void AbilityView::TellLooks() {
    const SpineAnimation* spine = mapObject->spineAnimation.Get();
    const engine::Color tint = spine ? spine->Tint.Changed({}) : engine::Color();
    const Values looks{
        bool(mapObject->IsInvisibility), spine ? spine->Pace.Changed(1) : 1, tint.r, tint.g, tint.b, tint.a};
    if (looks != std::exchange(told, looks))
        Send("ShowLooks", looks);
}

// The other player's unit has struck this one, and it must be one that he has.
void AbilityView::Suffer(const Values& arguments, int sender) {
    const int *spawnId = At<int>(arguments, 0), *index = At<int>(arguments, 1);
    if (!IsMine() || !mapObject || !mapObject->AttachedPlayerController || !spawnId || !index)
        return;
    MapObject* attacker = mapObject->AttachedPlayerController->FindObjectBySpawnId(*spawnId, false);
    if (!attacker || attacker->AttachedPlayerController->Member->Device != sender)
        return;
    const auto models = attacker->Effects.EffectModels;
    if (*index < 0 || *index >= std::ssize(models))
        return;
    const EffectModel& with = models[static_cast<std::size_t>(*index)];
    if (with.effect->HoldsBack() && DamageAllowance::Get().Take(*attacker, *mapObject, with) &&
        !mapObject->Effects.CheckEffect(*with.effect))
        mapObject->Effects.Suffer({.attacker = attacker, .target = mapObject}, with);
}

// Animations.

void SpineAnimationView::OnStart() {
    mapObject = Owner()->Get<MapObject>();
    if (!mapObject)
        return;
    if (IsMine()) {
        Listen(mapObject->spineAnimation.Get());
        for (const engine::Ref<SpineAnimation>& spine : mapObject->otherSpines)  // a castle's, one for each age
            if (spine != mapObject->spineAnimation)
                Listen(spine.Get());
        return;
    }
    const auto show = [this](std::size_t placeOfId, auto call) {
        return [this, placeOfId, call](const Values& arguments) {
            if (mapObject && mapObject->spineAnimation && IsMeantBy(arguments, placeOfId))
                call(*mapObject->spineAnimation, arguments);
        };
    };
    OnOwnersCall("PunPlaySpineAnimation", show(1, [](SpineAnimation& spine, const Values& arguments) {
                     if (const auto* name = At<std::string>(arguments, 0))
                         spine.PlaySpineAnimation(*name);
                 }));
    OnOwnersCall("PunRotateSpine", show(1, [](SpineAnimation& spine, const Values& arguments) {
                     if (const auto* direction = At<engine::Vec2>(arguments, 0))
                         spine.RotateSpineToDirection(*direction);
                 }));
    OnOwnersCall("PunRotateStaticSpine", show(1, [](SpineAnimation& spine, const Values& arguments) {
                     if (const auto* direction = At<engine::Vec2>(arguments, 0))
                         spine.RotateStaticSpineToDirection(*direction);
                 }));
    OnOwnersCall("PunDamageSpine", show(0, [](SpineAnimation& spine, const Values&) { spine.DamageSpine(); }));
}

void SpineAnimationView::Listen(SpineAnimation* spine) {
    if (!spine)
        return;
    spine->onPlaySpineAnimation.Connect(this, [this](const std::string& name) {
        Send("PunPlaySpineAnimation", {name, mapObject->spawnId});
    });
    spine->onRotationSpineAnimation.Connect(this, [this](engine::Vec2 direction) {
        Send("PunRotateSpine", {direction, mapObject->spawnId});
    });
    spine->onRotationStaticSpineAnimation.Connect(this, [this](engine::Vec2 direction) {
        Send("PunRotateStaticSpine", {direction, mapObject->spawnId});
    });
    spine->onDamageSpine.Connect(this, [this] { Send("PunDamageSpine", {mapObject->spawnId}); });
}

// Shots.

void ShootBulletDistanceUnitView::OnStart() {
    distanceFightUnit = Owner()->Get<DistanceFightUnit>();
    if (IsMine())
        distanceFightUnit->onShootToTarget.Connect(this, [this](int target, bool isUseEffect, bool isCalledBase) {
            Send("ShootToTarget", {target, isUseEffect, isCalledBase});
        });
    OnOwnersCall("ShootToTarget", [this](const Values& arguments) {
        const int* target = At<int>(arguments, 0);
        if (!target || !distanceFightUnit || !distanceFightUnit->AttachedPlayerController)
            return;
        MapObject* enemy = distanceFightUnit->AttachedPlayerController->FindObjectBySpawnId(*target, false);
        if (!enemy)
            return;
        distanceFightUnit->IsDecrementHp = false;
        distanceFightUnit->DecrementHpOnTarget({.target = enemy, .isUseEffect = false});
    });
}

void ShootBulletView::OnStart() {
    if (auto* tower = Owner()->Get<ProtectBuild>())
        SetProtectBuild(*tower);
    if (auto* castle = Owner()->Get<Castle>())
        castle->onGun.Connect(this, [this](ProtectBuild& gun) { SetProtectBuild(gun); });
    OnOwnersCall("ShootToTarget", [this](const Values& arguments) {
        const int *target = At<int>(arguments, 0), *index = At<int>(arguments, 1);
        if (!target || !index || *index < 0 || *index >= std::ssize(listGuns))
            return;
        ProtectBuild* gun = listGuns[static_cast<std::size_t>(*index)].Get();
        if (!gun || !gun->AttachedPlayerController)
            return;
        if (MapObject* enemy = gun->AttachedPlayerController->FindObjectBySpawnId(*target, false))
            gun->AttackObject({.target = enemy, .isUseEffect = false});
    });
}

void ShootBulletView::SetProtectBuild(ProtectBuild& gun) {
    const int index = static_cast<int>(listGuns.size());
    listGuns.emplace_back(&gun);
    if (IsMine())
        gun.onShootToTarget.Connect(this, [this, index](int target) { Send("ShootToTarget", {target, index}); });
}

// Looks.

void VisualEffectView::OnStart() {
    effects = Owner()->Get<EffectsUnit>();
    const int spawnId = Owner()->Get<MapObject>()->spawnId;
    effects->onPlayEffect.Connect(this, [this, spawnId](EffectsUnit::EffectName effect, bool isAddToStack) {
        Send("PlayEffectRpc", {static_cast<int>(effect), isAddToStack, spawnId});
    });
    effects->onPauseCurrent.Connect(this, [this, spawnId](bool isPause) {
        Send("PauseEffectRpc", {isPause, spawnId});
    });
    effects->onStopCurrent.Connect(this, [this, spawnId] { Send("StopEffectRpc", {spawnId}); });
    View().On("PlayEffectRpc").Connect(this, [this](const Values& arguments, int) {
        const int* effect = At<int>(arguments, 0);
        const bool* isAddToStack = At<bool>(arguments, 1);
        if (effects && effect && isAddToStack && IsMeantBy(arguments, 2) && *effect > 0 &&
            *effect <= static_cast<int>(EffectsUnit::EffectName::Chill))
            effects->PlayEffect(static_cast<EffectsUnit::EffectName>(*effect), *isAddToStack, false);
    });
    View().On("PauseEffectRpc").Connect(this, [this](const Values& arguments, int) {
        if (const bool* isPause = At<bool>(arguments, 0); effects && isPause && IsMeantBy(arguments, 1))
            effects->PauseCurrent(*isPause, false);
    });
    View().On("StopEffectRpc").Connect(this, [this](const Values& arguments, int) {
        if (effects && IsMeantBy(arguments, 0))
            effects->StopCurrent(false);
    });
}

void CavePhotonView::OnStart() {
    cave = Owner()->Get<Cave>();
    if (IsMine()) {
        cave->OnDecrementGold.Connect(this, [this](Cave&, std::int64_t gold) {
            Send("DecrementFromOther", {gold, cave->spawnId});
        });
        cave->onEnableIndicator.Connect(this, [this](int index, bool isEnable) {
            Send("EnableIndicatorRpc", {index, isEnable, cave->spawnId});
        });
    }
    // The last bag counts, also when the cave has fallen here meanwhile.
    digger = cave->AttachedPlayerController;
    const auto sites = digger ? digger->FindObjectsInPreSpawned<PlaceForCave>() : std::vector<PlaceForCave*>();
    if (const auto own = std::ranges::find(sites, cave.Get(), &PlaceForCave::Standing); own != sites.end())
        site = *own;
    OnOwnersCall("DecrementFromOther", [this](const Values& arguments) {
        const auto* gold = At<std::int64_t>(arguments, 0);
        if (!gold || *gold <= 0 || !IsMeantBy(arguments, 1) || !MayDig(*gold))
            return;
        if (cave)
            cave->DecrementGold(*gold);
        else if (site)
            site->OnDecrementGold(*gold);
    });
    OnOwnersCall("EnableIndicatorRpc", [this](const Values& arguments) {
        const int* index = At<int>(arguments, 0);
        const bool* isEnable = At<bool>(arguments, 1);
        if (cave && index && isEnable && IsMeantBy(arguments, 2))
            cave->IsEnableIndicator(*index, *isEnable);
    });
}

// As much as the workers who find room in it.
bool CavePhotonView::MayDig(std::int64_t gold) {
    const ModelSpawnMapObject* worker = PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    const ModelSpawnMapObject* mine = PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    if (!digger || !worker || !mine)
        return false;
    const auto valueOf = [&](const ModelSpawnMapObject& model, UpgradableParam name) {
        return digger->UpgradeWorker()->GetPropertyDataByName(model.idObject, name).GetValueFloat();
    };
    const auto* computer = dynamic_cast<const PlayerControllerAI*>(digger.Get());
    const float bonus = computer ? static_cast<float>(computer->MostBonusMoney()) : 0;
    const float bags =
        (valueOf(*worker, UpgradableParam::WorkerCraft) + bonus) * valueOf(*mine, UpgradableParam::CountWorkersInCave);
    const float seconds = std::max(valueOf(*worker, UpgradableParam::WorkerTimeCraft), 0.1f);
    return digging.Take(static_cast<float>(gold), bags / seconds, bags * 2);
}

// His trip travels as three answers: the first to a cave, another one there, to the castle?
void WorkerStatesView::OnStart() {
    using enum Worker::Trip;
    worker = Owner()->Get<Worker>();
    if (IsMine())
        worker->onUpdateState.Connect(this, [this] {
            const ModelSpawnMapObject* house = worker->CurrBuild();
            const Worker::Trip trip = worker->CurrentTrip();
            Send("UpdateWorkerStatesRpc", {trip == FirstToCave, trip == ToCave, trip == ToCastle, worker->IsHiding(),
                                           house ? house->idObject : -1, worker->spawnId});
        });
    OnOwnersCall("UpdateWorkerStatesRpc", [this](const Values& arguments) {
        const bool *firstMoveToCave = At<bool>(arguments, 0), *isMoveToCave = At<bool>(arguments, 1),
                   *isMoveToCastle = At<bool>(arguments, 2), *isHiding = At<bool>(arguments, 3);
        const int* house = At<int>(arguments, 4);
        if (!worker || !firstMoveToCave || !isMoveToCave || !isMoveToCastle || !isHiding || !house ||
            !IsMeantBy(arguments, 5))
            return;
        worker->SetTrip(*firstMoveToCave ? FirstToCave : *isMoveToCave ? ToCave : *isMoveToCastle ? ToCastle : None);
        worker->HideWorker(*isHiding && IsAtCave());
        worker->ShowBuild(MainGameData::Get().FindUnitOrBuildingModelById(*house));
    });
}

// There alone nobody can hurt him.
bool WorkerStatesView::IsAtCave() const {
    constexpr float near = 6;
    std::vector<MapObject*> around;
    if (worker->AttachedPlayerController)
        worker->AttachedPlayerController->Grid().Collect(worker->Position(), near, around);
    return std::ranges::any_of(around, [](const MapObject* one) { return dynamic_cast<const Cave*>(one); });
}

}  // namespace game
