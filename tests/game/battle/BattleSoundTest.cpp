#include <algorithm>

#include "engine/sound/Mixer.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/units/MapObject.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using BattleSoundTest = framework::StartedGame;

TEST_F(BattleSoundTest, MusicAndHitsAreHeardFromTheStart) {
    std::vector<std::string>& heard = engine::Mixer::Get().heard;
    heard.clear();
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(0));
    ASSERT_TRUE(stage.Until([] { return BattleManager::IsRunning(); }));
    stage.Frames();
    ASSERT_FALSE(heard.empty());
    EXPECT_EQ(heard.front(), "battle");
    const auto isBlow = [](const std::string& sound) { return sound.starts_with("axe_") || sound.starts_with("bow_"); };
    EXPECT_TRUE(stage.Until([&] { return std::ranges::any_of(heard, isBlow); }, engine::Seconds(200)));
}

}  // namespace
}  // namespace game
