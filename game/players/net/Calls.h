#pragma once

#include <cstdint>
#include <string>
#include <tuple>

#include "engine/base/Numbers.h"
#include "engine/rooms/Value.h"

// Messages between the two copies of a map object on two devices. Both ends use the same record. If it has a
// spawnId, PhotonView fills that in and checks it.
namespace game::calls {

struct Birth {
    auto Fields() { return std::tie(playerId, idObject, spawnId, place); }
    int playerId = 0, idObject = 0, spawnId = 0;
    engine::Value place;  // only for houses: the site's spawnId, or the position
};

struct SetDamage {  // negative damage heals
    static constexpr const char* Name = "SetDamage";
    auto Fields() { return std::tie(damage, spawnId, playerId, animate); }
    float damage = 0;
    int spawnId = 0, playerId = 0;
    bool animate = false;
};

struct ShowAttackRing {
    static constexpr const char* Name = "ShowAttackRingRPC";
    auto Fields() { return std::tie(spawnId, isShow); }
    int spawnId = 0;
    bool isShow = false;
};

struct BeginEffect {
    static constexpr const char* Name = "BeginEffect";
    auto Fields() { return std::tie(attacker, index); }
    int attacker = 0, index = 0;  // the attacker's spawnId, and the index of its ability
};

struct LendHp {
    static constexpr const char* Name = "LendHp";
    auto Fields() { return std::tie(points, most); }
    float points = 0, most = 0;
};

struct ShowLooks {
    static constexpr const char* Name = "ShowLooks";
    auto Fields() { return std::tie(isInvisible, pace, tint.r, tint.g, tint.b, tint.a); }
    friend bool operator==(const ShowLooks&, const ShowLooks&) = default;
    bool isInvisible = false;
    float pace = 1;
    engine::Color tint;
};

struct PlaySpineAnimation {
    static constexpr const char* Name = "PunPlaySpineAnimation";
    auto Fields() { return std::tie(name, spawnId); }
    std::string name;
    int spawnId = 0;
};

struct RotateSpine {
    static constexpr const char* Name = "PunRotateSpine";
    auto Fields() { return std::tie(direction, spawnId); }
    engine::Vec2 direction;
    int spawnId = 0;
};

struct RotateStaticSpine {
    static constexpr const char* Name = "PunRotateStaticSpine";
    auto Fields() { return std::tie(direction, spawnId); }
    engine::Vec2 direction;
    int spawnId = 0;
};

struct DamageSpine {
    static constexpr const char* Name = "PunDamageSpine";
    auto Fields() { return std::tie(spawnId); }
    int spawnId = 0;
};

// Shots at the object with the spawnId `target`. Both messages can have the same name, because no object sends both
// kinds.

struct ShootOfUnit {
    static constexpr const char* Name = "ShootToTarget";
    auto Fields() { return std::tie(target, isUseEffect, isCalledBase); }
    int target = 0;
    bool isUseEffect = false, isCalledBase = false;
};

struct ShootOfGun {
    static constexpr const char* Name = "ShootToTarget";
    auto Fields() { return std::tie(target, gun); }
    int target = 0, gun = 0;  // gun: its index on the castle, in the order in which the guns were added
};

struct PlayEffect {
    static constexpr const char* Name = "PlayEffectRpc";
    auto Fields() { return std::tie(effect, isAddToStack, spawnId); }
    int effect = 0;  // the number of an EffectName
    bool isAddToStack = false;
    int spawnId = 0;
};

struct PauseEffect {
    static constexpr const char* Name = "PauseEffectRpc";
    auto Fields() { return std::tie(isPause, spawnId); }
    bool isPause = false;
    int spawnId = 0;
};

struct StopEffect {
    static constexpr const char* Name = "StopEffectRpc";
    auto Fields() { return std::tie(spawnId); }
    int spawnId = 0;
};

struct DecrementGold {
    static constexpr const char* Name = "DecrementFromOther";
    auto Fields() { return std::tie(gold, spawnId); }
    std::int64_t gold = 0;
    int spawnId = 0;
};

struct EnableIndicator {
    static constexpr const char* Name = "EnableIndicatorRpc";
    auto Fields() { return std::tie(index, isEnable, spawnId); }
    int index = 0;
    bool isEnable = false;
    int spawnId = 0;
};

struct UpdateWorkerStates {  // the first three fields say where the worker is going
    static constexpr const char* Name = "UpdateWorkerStatesRpc";
    auto Fields() { return std::tie(firstMoveToCave, isMoveToCave, isMoveToCastle, isHiding, house, spawnId); }
    bool firstMoveToCave = false, isMoveToCave = false, isMoveToCastle = false, isHiding = false;
    int house = -1, spawnId = 0;  // house: the id of the record of what he builds; -1: nothing
};

}  // namespace game::calls
