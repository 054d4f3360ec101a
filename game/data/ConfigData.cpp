#include "game/data/ConfigData.h"

#include "engine/base/Archive.h"

namespace game {

void SpeedUpChest::Describe(engine::Archive& archive) {
    archive("price_for_part_time_wood", PriceForPartTimeWood)("price_for_part_time_silver", PriceForPartTimeSilver)(
        "price_for_part_time_gold", PriceForPartTimeGold)("ads_time_speed", AdsTimeSpeed)(
        "sub_time_speed", SubTimeSpeed)("ads_count", AdsCount)("ads_cooldown", AdsCooldown);
}

void CraftGold::Describe(engine::Archive& archive) {
    archive("price_upgrade_craft", PriceUpgradeCraft)("gold_in_time", GoldInTime)("capacity", Capacity);
}

void OfflineGold::Describe(engine::Archive& archive) { archive("time_craft", TimeCraft)("craft_gold", CraftGold); }

void Data::Describe(engine::Archive& archive) {
    archive("castle_craft", CastleCraft)("gold_per_kill", GoldPerKill)("max_tutorial_level", MaxTutorialLevel)(
        "menu_chest_slots", MenuChestSlots)("scale_for_repeat_card", ScaleForRepeatCard)(
        "time_daily_chest", TimeDailyChest)("time_ads_chest", TimeAdsChest)("time_sub_chest", TimeSubChest)(
        "time_restart_game", TimeRestartGame)("time_connect_pvp_players", TimeConnectPvpPlayers)(
        "count_watched_ads", CountWatchedAds)("min_distance_return_attack", MinDistanceReturnAttack)(
        "sudden_percent_decrement_hp", SuddenPercentDecrementHp)("time_update_unit_slot", TimeUpdateUnitSlot)(
        "price_update_unit_slot", PriceUpdateUnitSlot)("speed_up_chest", SpeedUpChest)("time_lose_game_when_pause_app",
                                                                                       TimeLoseGameWhenPauseApp)(
        "time_lose_game_when_pause_app_pvp", TimeLoseGameWhenPauseAppPvp)("delta_rating_for_bot", DeltaRatingForBot)(
        "max_count_leader_list", MaxCountLeaderList)("attacked_unit_vision_radius", AttackedUnitVisionRadius)(
        "order_bot_upgrade_id", OrderBotUpgradeId)("offline_gold", OfflineGold)("clan_request_gold", ClanRequestGold)(
        "clan_request_crystal", ClanRequestCrystal)("disable_clan_resource", DisableClanResource)(
        "netral_min_level", NetralMinLevel)("netral_max_level", NetralMaxLevel);
}

}  // namespace game
