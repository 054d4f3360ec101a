/*
 * Identifies a feature in the registry, in the configuration and in the builder's table. GCConfig
 * looks up each registered kind's data by the enumerator's name, so renaming one here detaches it
 * from existing data. A new kind leads to a feature only if it is registered in FeatureKinds and
 * listed in the builder's table.
 */
#pragma once

namespace framework {

// The kinds of features. A kind's name is also that of its configuration.
enum class FeatureDependencyType {
    None = -1,
    Localization = 1,
    Alerts = 3,
    Notifications = 4,
    BackPress = 5,
    Chronometer = 7,
    ZELK = 8,
    ZELKFiles = 9,
    CoreDefaults = 10,
    GDPR = 11,
    AppUpdate = 12,
    Rate = 13,
    AppTracking = 14,
    Ads = 15,
    Referrals = 16,
    GameServer = 17,
    Screens = 18,
    QNGames = 19,
    DropItemSystem = 20,
    Leagues = 21,
    Clans = 22,
    Vibration = 23,
    LocalNotifications = 24,
    RemoteNotifications = 25,
    SaveExchange = 26,
    Save = 27,
    Analytics = 28,
    SplitTesting = 29,
    Settings = 30,
    DebugMode = 31,
    AutoClickerDetector = 32,
    Offers = 33,
    PVPArena = 34,
    Events = 35,
    LuckyWheel = 36,
    BattlePass = 37,
    Social = 38,
    Quests = 39,
};

}  // namespace framework
