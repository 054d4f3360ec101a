#pragma once

namespace game {

// Files use these names.
enum class UpgradableParam {
    BuffId_NOT_USED,
    CountUnits,   // number of units that one card gives
    Price,        // battle gold; for chests on the map: the gold that they contain
    CoolDown,     // seconds that the unit or building takes to get ready
    WorkerCraft,  // gold that a worker carries at a time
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
    WorkerTimeCraft,  // seconds that a worker digs to fill his bag
    HpCave,
    HpWarehouse,
    RadiusAgr,             // how far a unit looks for enemies
    PriorityReturnAttack,  // id of a "priority_list" entry, without effect
    ShardsToOpen,          // number of cards that unlock the unit or building
    LevelAdd,
    AttackPoints,
    IsCastleNotUpdateUIHp,
    CountWorkersInCave,
    HpWorkers,
    DisplayAreaPoints,
    GoldToOpen,
    StartLevel,
    SpineDestroyDelay,  // seconds from a unit's death until its body disappears
    IsDisable,
    Waves,
    MoveToPoint,
};

}  // namespace game
