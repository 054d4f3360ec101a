#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "engine/data/Preferences.h"
#include "engine/phone/Device.h"
#include "engine/web/Web.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/backend/content/FileCodec.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerData.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

// Victories as version 1.1.0 saved them on the device. The castle may have booked some of them.
class FormerBattlesTest : public framework::StartedGame {
public:
    static engine::Json Victory(const std::string& name, GameMode mode, int castle) {
        return {{"castle", framework::QNGC::Feature<framework::SaveFeature>()->SaveManager()->FirstLaunchTime()},
                {"place", Place()},
                {"last_battle_name", name},
                {"last_battle_mode", static_cast<int>(mode)},
                {"last_battle_castle", castle},
                {"last_battle_result", static_cast<int>(GameOverState::Win)},
                {"battle_going", false}};
    }
    static std::string Place() { return engine::Device::Get().Data().id + " none"; }
};

TEST_F(FormerBattlesTest, AnUnbookedBattleIsBookedOnce) {
    const struct {
        const char *what, *booked;
        bool first, second;
    } cases[] = {{"the backup of a phone that has fought since", "a later one", false, false},
                 {"killed after the second victory", "killed after the second victory 1", false, true},
                 {"none was booked", "", true, true}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        Saves& saves = Saves::Get();
        for (const int castle : {0, 1})
            saves.PutBoolean("pass_cas_" + std::to_string(castle), false);
        saves.PutObject("last_battles_booked", {{Place(), one.booked}});
        saves.Save();
        stage.Advance(engine::Seconds(1));
        const std::string name = one.what + std::string(" ");
        const engine::Json battles = {{"none",
                                       {Victory(name + "1", GameMode::Map, 0), Victory(name + "2", GameMode::Map, 1),
                                        Victory(name + "3", GameMode::Tutorial, 0)}}};
        engine::Preferences::Get().Set("last_battles", framework::zelk::FileCodec::Encode(engine::WriteJson(battles)));
        for (int start = 0; start < 2; ++start) {
            stage.Restart();
            WaitForMenu(stage);
            EXPECT_EQ(Campaign::IsComplete(0), one.first);
            EXPECT_EQ(Campaign::IsComplete(1), one.second);
            EXPECT_EQ(Saves::Get().GetInt("tutorial_arena_number"), 0);
            EXPECT_EQ(Saves::Get().GetInt("count_all_fight"), one.first + one.second);
        }
        Saves::Get().PutInt("count_all_fight", 0);
    }
}

TEST_F(FormerBattlesTest, AnUnseenRatedVictoryIsReportedLater) {
    Saves::Get().PutBoolean("is_tutorial_complete", true);
    framework::Register(stage);
    stage.Away(engine::Seconds(600));
    engine::Json battle = Victory("a victory", GameMode::PvE, 0);
    battle["battle_going"] = true;
    battle["last_battle_season"] = framework::PVPArenaFeature::Standing()->Season;
    battle["last_battle_cut_off"] = 0;
    battle["last_battle"] = {{"enemyName", "Falk"}, {"enemyRating", 110}, {"playerRating", 100}};
    battle.erase("place");  // without a place, the battle counts as fought on this device
    engine::Preferences::Get().Set(
        "last_battles",
        framework::zelk::FileCodec::Encode(engine::WriteJson({{"cups " + engine::Web::Get().mark, {battle}}})));
    stage.Restart();
    WaitForMenu(stage);
    stage.Advance(engine::Seconds(3));
    EXPECT_EQ(PlayerData::GetMyPlayerData()->Rating(), 125);
    EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "Victory!");
}

}  // namespace
}  // namespace game
