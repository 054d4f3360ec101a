/*
 * Produces pseudo-random numbers from a 64-bit state that Next advances by one step. The other
 * methods draw from Next, so the same seed and the same order of calls repeat the same results.
 */
#include "engine/base/Random.h"

#include "engine/base/Singles.h"

namespace engine {

Random& Random::Get() { return Singles::Now().Of<Random>(); }

Random::Random(std::uint32_t seed) : state(seed + 0x9E3779B97F4A7C15ull) {
    // Next computes its result from the state before the step and ignores the lowest bits, so
    // without these rounds seeds 1 and 2 would begin with the same number.
    for (int i = 0; i < 2; ++i)
        Next();
}

std::uint32_t Random::Next() {
    const std::uint64_t old = state;
    state = old * 6364136223846793005ull + 1442695040888963407ull;
    const auto mixed = static_cast<std::uint32_t>(((old >> 18) ^ old) >> 27);
    const auto turn = static_cast<std::uint32_t>(old >> 59);
    // Rotates mixed to the right by turn. The & 31 matters when turn is 0, because shifting 32
    // bits by 32 is undefined.
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

// 24 bits fit a float exactly, and the divisor is the largest 24-bit number, so both 0 and 1 can
// occur.
float Random::Unit() { return static_cast<float>(Next() >> 8) / 16777215.0f; }

float Random::Range(float low, float high) { return low + (high - low) * Unit(); }

int Random::Range(int low, int end) {
    if (end <= low)
        return low;
    // 64 bits keep end - low from overflowing. Range(1, 7) has count 6: a Next of half of 2^32
    // gives 1 + 3 = 4, and the largest gives 6, never 7.
    const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(end) - low);
    return static_cast<int>(low + static_cast<std::int64_t>((count * Next()) >> 32));
}

Vec2 Random::InCircle() {
    for (;;) {
        // Points in the corners of the square are drawn again, which keeps the spread even over
        // the circle but makes the number of Next calls vary.
        const Vec2 point{Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)};
        if (point.x * point.x + point.y * point.y <= 1)
            return point;
    }
}

}  // namespace engine
