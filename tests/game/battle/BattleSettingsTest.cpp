#include <gmock/gmock.h>

#include "app/Classes.h"
#include "game/arena/ArenaConfig.h"
#include "game/battle/BattleSettings.h"
#include "game/players/PlayerData.h"
#include "game/start/LoadGameData.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using testing::ElementsAre;

class BattleSettingsTest : public testing::Test {
protected:
    static MapPlayerPreset::Player Seat(TeamNumber team, bool onlyBot = false) {
        MapPlayerPreset::Player player;
        player.TeamNumber = team;
        player.OnlyBot = onlyBot;
        return player;
    }

    // Lists who takes part, each with his seat: "P" is this player, "h" another human, "a" a computer player, "n" the
    // map's creeps.
    static std::string Seats(const BattleSettings& settings, const MapPlayerPreset& preset) {
        std::string seats;
        for (const auto& member : settings.Players()) {
            seats += member.get() == settings.ThisPlayer() ? 'P' : "han"[static_cast<int>(member->PlayerType)];
            for (std::size_t i = 0; i < preset.PlayerPresets.size(); ++i)
                if (member->MapSpawnPreset == &preset.PlayerPresets[i].MapSpawnPreset)
                    seats += std::to_string(i);
        }
        return seats;
    }

    engine::Stage stage{(app::RegisterClasses(), engine::AppOptions()), LoadGameData};
};

TEST_F(BattleSettingsTest, EachPlayerGetsAPlaceInATeam) {
    using enum TeamNumber;
    const auto me = PlayerData::GetMyPlayerData(), other = PlayerData::CreateStandardPlayerDataAI();
    const struct {
        const char* when;
        std::vector<MapPlayerPreset::Player> seats;
        AutoTeams given;
        const char* expected;
    } cases[] = {
        {"campaign", {Seat(Team1), Seat(Team2, true), Seat(Neutrals, true)}, {.playersData = {me}}, "P0a1n2"},
        {"a seat for a human stays empty",
         {Seat(Team1), Seat(Team2), Seat(Neutrals, true)},
         {.playersData = {me}},
         "P0n2"},
        {"unless computers fill in",
         {Seat(Team1), Seat(Team2), Seat(Neutrals, true)},
         {.playersData = {me}, .fillPlayerSlotsWithBots = true},
         "P0a1n2"},
        {"two humans", {Seat(Team1), Seat(Team2)}, {.playersData = {other, me}}, "h0P1"},
        {"a battle without players", {Seat(Team1), Seat(Team2, true)}, {}, ""},
    };
    for (const auto& c : cases) {
        auto preset = std::make_shared<MapPlayerPreset>();
        preset->PlayerPresets = c.seats;
        BattleSettings settings({}, preset);
        settings.AutoTeamPlayers(c.given);
        EXPECT_EQ(Seats(settings, *preset), c.expected) << c.when;
    }
}

TEST_F(BattleSettingsTest, RefusesMorePlayersThanTheMapHasPlaces) {
    auto preset = std::make_shared<MapPlayerPreset>();
    preset->PlayerPresets = {Seat(TeamNumber::Team1), Seat(TeamNumber::Team1)};
    BattleSettings settings({}, preset);
    Team& team = *settings.AddTeam(TeamNumber::Team1);
    EXPECT_EQ(settings.AddTeam(TeamNumber::Team2), nullptr);
    const auto data = PlayerData::GetMyPlayerData();
    EXPECT_NE(settings.AddMemberThisPlayer(team, data), nullptr);
    EXPECT_EQ(settings.AddMemberThisPlayer(team, data), nullptr);
    EXPECT_NE(settings.AddMember(team, data), nullptr);
    EXPECT_EQ(settings.AddMemberNeutral(team), nullptr);
    EXPECT_EQ(stage.TakeErrors().size(), 3u);

    BattleDefinition unknown;
    unknown.CastleConfig.SpawnPresetId = 12345;
    EXPECT_THROW(BattleSettings{unknown}, std::exception);
}

TEST_F(BattleSettingsTest, KnowsItsArenaAndWhichModesUseOne) {
    BattleDefinition arena;
    arena.CastleConfig.SpawnPresetId = 101;
    EXPECT_EQ(BattleSettings(arena).Arena(), nullptr);
    arena.ArenaId = 2;
    EXPECT_EQ(BattleSettings(arena).Arena()->League, 2);

    for (const GameMode mode : {GameMode::Arena, GameMode::PvE, GameMode::CustomPvP, GameMode::QuickPvP})
        EXPECT_TRUE(ArenaMode(mode));
    const auto both = static_cast<GameMode>(static_cast<int>(GameMode::Tutorial) | static_cast<int>(GameMode::PvE));
    for (const GameMode mode : {GameMode::Tutorial, GameMode::Map, GameMode::Any, GameMode::Test, both})
        EXPECT_FALSE(ArenaMode(mode));
}

}  // namespace
}  // namespace game
