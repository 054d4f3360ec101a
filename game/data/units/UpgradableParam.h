#pragma once

namespace game {

// What a unit, a building or an upgrade can have a value of. Files name them.
enum class UpgradableParam {
    BuffId_NOT_USED,
    CountUnits,   // units of one card
    Price,        // battle gold
    CoolDown,     // seconds until the next one can be bought
    WorkerCraft,  // gold that a worker carries
    RadiusAttack,
    HP,
    Attack,
    MayUnits,
    Speed,     // map units a second
    FireTime,  // seconds between two hits
    CastleAge,
    SpawnUnitId,
    CountShootTarget,
    IsHide,
    LevelUnits,
    TimeActivate,
    DependPoints,
    WorkerTimeCraft,  // seconds that a worker digs
    HpCave,
    HpWarehouse,
    RadiusAgr,             // how far a unit looks for enemies
    PriorityReturnAttack,  // the list of "priority_list" by which it answers attacks
    ShardsToOpen,          // cards that open it
    LevelAdd,
    AttackPoints,
    IsCastleNotUpdateUIHp,
    CountWorkersInCave,
    HpWorkers,
    DisplayAreaPoints,
    GoldToOpen,
    StartLevel,
    SpineDestroyDelay,  // seconds that its end is shown
    IsDisable,
    Waves,
    MoveToPoint,
};

}  // namespace game
