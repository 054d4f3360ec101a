/*
 * Registers a player with the arena's game server and runs the stage until this has succeeded, or
 * reports a failure if it doesn't happen in time.
 */
#pragma once

#include <gtest/gtest.h>
#include <string>

#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "tests/stage/Stage.h"

namespace framework {

inline void Register(engine::Stage& stage, const std::string& name = "Greta") {
    PlayerCore& player = QNGC::Feature<GameServerFeature>()->PlayerCore;
    player.RegisterPlayer(name, nullptr, "de");
    EXPECT_TRUE(stage.Until([&] { return player.Registered(); }));
}

}  // namespace framework
