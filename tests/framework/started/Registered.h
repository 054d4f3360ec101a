#pragma once

#include <gtest/gtest.h>
#include <string>

#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "tests/stage/Stage.h"

namespace framework {

// The player has told others who he is, so the arena is open to him.
inline void Register(engine::Stage& stage, const std::string& name = "Greta") {
    PlayerCore& player = QNGC::Feature<GameServerFeature>()->PlayerCore;
    player.RegisterPlayer(name, nullptr, "de");
    EXPECT_TRUE(stage.Until([&] { return player.Registered(); }));
}

}  // namespace framework
