#include <algorithm>
#include <gtest/gtest.h>
#include <iterator>

#include "engine/rooms/RoomLimits.h"
#include "engine/rooms/RoomMessages.h"
#include "engine/rooms/ValueRecord.h"
#include "game/players/net/PlayerActions.h"

namespace game {
namespace {

// The rooms close a connection that sends a larger message than they allow.
TEST(PlayerActionsTest, TheMessageAboutTheLargestArmyFitsTheRoomsLimit) {
    const actions::Own own{
        .home = 1'000'000, .dug = std::vector<std::int32_t>(40, 7), .objects = std::vector<std::int32_t>(1'200, 7)};
    engine::Values data = engine::AsValues(actions::Heading{static_cast<int>(own.Action), 1});
    std::ranges::move(engine::AsValues(own), std::back_inserter(data));
    EXPECT_LE(engine::Pack(engine::Message(engine::RoomAsk::Event, std::uint8_t{0}, std::move(data))).size(),
              engine::RoomLimits::event);
}

}  // namespace
}  // namespace game
