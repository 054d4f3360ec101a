/*
 * Numbers the fragments of several enums so that one int can identify a fragment whatever its
 * enum. The ids lie in consecutive blocks: 0 to 7 for the core kinds, 8 and 9 for the player's, 10
 * to 23 for the clans', and from 24 on for other enums.
 */
#pragma once

namespace framework {

enum class CoreFragmentKind {
    Settings,
    DebugMode,
    Events,
    PVPArena,
    LuckyWheel,
    Languages,
    BattlePass,
    Quests,
    // Must stay last, and the kinds must keep their implicit values, because this serves as their
    // number.
    FragmentsCount
};
enum class PlayerFragmentKind { Player, PlayerEdit, FragmentsCount };
enum class ClanFragmentKind {
    ClanEdit,
    Player,
    ClanInfo,
    ClanTop,
    ClanJoinRequests,
    Invites,
    Support,
    ResourceRequest,
    ResourceTake,
    League,
    BattleEvent,
    GlobalChatIntroduce,
    Games,
    PlayerBadges,
    FragmentsCount
};

namespace FragmentKindUtils {

constexpr int GetCoreFragmentsCount() { return static_cast<int>(CoreFragmentKind::FragmentsCount); }
constexpr int GetPlayerFragmentsCount() { return static_cast<int>(PlayerFragmentKind::FragmentsCount); }
constexpr int GetClansFragmentsCount() { return static_cast<int>(ClanFragmentKind::FragmentsCount); }

constexpr int GetFragmentId(CoreFragmentKind kind) { return static_cast<int>(kind); }
constexpr int GetFragmentId(PlayerFragmentKind kind) { return static_cast<int>(kind) + GetCoreFragmentsCount(); }
// For example, ClanFragmentKind::Player gives 1 + 8 + 2 = 11, while PlayerFragmentKind::Player
// gives 0 + 8 = 8.
constexpr int GetFragmentId(ClanFragmentKind kind) {
    return static_cast<int>(kind) + GetCoreFragmentsCount() + GetPlayerFragmentsCount();
}
// Takes enums that have no overload above. Two such enums would share the ids from 24 on.
template <class T>
constexpr int GetFragmentId(T kind) {
    return static_cast<int>(kind) + GetCoreFragmentsCount() + GetPlayerFragmentsCount() + GetClansFragmentsCount();
}

}  // namespace FragmentKindUtils
}  // namespace framework
