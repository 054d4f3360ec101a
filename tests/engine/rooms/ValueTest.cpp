/*
 * Checks that Unpack gives back what Pack was given, and that both refuse values beyond their
 * limits: Pack throws an Error, while Unpack returns nothing. The list `everything` serves both
 * the round trip and the test with broken bytes.
 */
#include <cmath>
#include <cstring>
#include <gtest/gtest.h>
#include <random>

#include "engine/base/Error.h"
#include "engine/rooms/Value.h"

namespace engine {
namespace {

// The text contains a zero byte, so its length of 13 is given; otherwise it would end there.
const Values everything = {Value(),
                           true,
                           std::uint8_t{200},
                           -5,
                           std::int64_t{1} << 40,
                           0.1f,
                           std::string("zero \0 inside", 13),
                           Vec2{1, 2},
                           Vec3{1, 2, 3},
                           std::vector<std::int32_t>{1, -2, 3},
                           Values{"nested", Values{}}};

TEST(ValueTest, EveryTypeIsReadAsItWasWritten) {
    const std::optional<Values> read = Unpack(Pack(everything));
    ASSERT_TRUE(read);
    EXPECT_EQ(*read, everything);
    EXPECT_TRUE(At<std::int32_t>(*read, 3));
    // At wants the exact type and doesn't widen a 32-bit number. An index past the end also gives
    // nothing.
    EXPECT_FALSE(At<std::int64_t>(*read, 3));
    EXPECT_FALSE(At<std::int32_t>(*read, 99));
}

TEST(ValueTest, RefusesTooLargeAndTooDeepValues) {
    EXPECT_THROW(Pack({std::string(70'000, 'x')}), Error);
    EXPECT_THROW(Pack(Values(5000)), Error);
    Values deep;
    // Wraps an empty list eight times, which makes nine lists inside each other.
    for (int i = 0; i < 8; ++i)
        deep = Values(1, Value(std::move(deep)));
    EXPECT_THROW(Pack(deep), Error);
}

TEST(ValueTest, RefusesInfinitePlaces) {
    EXPECT_THROW(Pack({Vec3{1, NAN, 3}}), Error);
    std::string bytes = Pack({Vec3{1, 2, 3}});
    const float infinite = INFINITY;
    // Pack would refuse the infinite number, so it overwrites the last float in the finished
    // bytes.
    std::memcpy(&bytes[bytes.size() - sizeof infinite], &infinite, sizeof infinite);
    EXPECT_FALSE(Unpack(bytes));
}

TEST(ValueTest, SurvivesBrokenBytes) {
    const std::string whole = Pack(everything);
    for (std::size_t size = 0; size < whole.size(); ++size)
        EXPECT_FALSE(Unpack(whole.substr(0, size))) << size;
    // The fixed seed makes a failure repeatable.
    std::mt19937 dice(1);
    for (int i = 0; i < 100'000; ++i) {
        std::string broken = whole;
        for (int changes = 0; changes < 3; ++changes)
            broken[dice() % broken.size()] = static_cast<char>(dice());
        // Changed bytes may still form a message. It must then be possible to pack it again, in no
        // more bytes than before.
        if (const std::optional<Values> read = Unpack(broken))
            EXPECT_LE(Pack(*read).size(), whole.size());
    }
}

}  // namespace
}  // namespace engine
