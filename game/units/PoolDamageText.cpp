/*
 * Lets damage numbers rise from hurt objects and shrink away. Show only records the hit;
 * OnLateUpdate then moves each record on once per frame through Rise and drops it when its time is
 * over. Rise rents a text when the number first comes into view and keeps it until the end, even
 * if the number leaves the view again.
 */
#include "game/units/PoolDamageText.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/base/Ease.h"
#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/language/Format.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"
#include "engine/objects/RentPool.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

constexpr float height = 2, mostSideways = 1.2f;
constexpr float shortest = 0.4f, longest = 0.7f;  // seconds for which a number is shown
constexpr float shrinks = 0.2f;                   // the number shrinks during this last share of its time

}  // namespace

PoolDamageText::PoolDamageText() = default;
PoolDamageText::~PoolDamageText() = default;

void PoolDamageText::Describe(engine::Archive& archive) { archive("instance", instance); }

void PoolDamageText::Show(const MapObject& hurt, float damage, engine::Color color) {
    constexpr float golden = 0.618f;  // the golden ratio spreads the numbers evenly
    // Keeps only the fraction. From 0, side becomes 0.618, 0.236, 0.854, which puts the numbers
    // about 0.28 to the right, 0.63 to the left and 0.85 to the right.
    side = std::fmod(side + golden, 1.0f);
    const float sideways = (side * 2 - 1) * mostSideways;
    const float duration = dice.Range(shortest, longest);
    numbers.push_back(
        {hurt.Owner(), hurt.Position(), sideways, damage, color, engine::Clock::Get().Time(), duration, {}});
}

void PoolDamageText::OnLateUpdate() {
    if (numbers.empty())
        return;
    const engine::Camera* camera = engine::Camera::Main();
    const engine::Box seen = camera ? camera->Sees() : engine::Box();
    std::erase_if(numbers, [&](Number& number) { return !Rise(number, seen); });
}

bool PoolDamageText::Rise(Number& number, const engine::Box& seen) {
    const float share = static_cast<float>(engine::Clock::Get().Time() - number.begin) / number.duration;
    if (share >= 1) {
        if (number.text)
            texts->Return(number.text.Get());
        return false;
    }
    if (number.hurt)
        number.from = number.hurt->Position();
    // A number never gets farther than this from its start. If the start lies outside the view
    // widened by that much on each side, the number can't be seen now, and the easing is skipped.
    constexpr engine::Vec2 farthest{mostSideways, height};
    if (!number.text && !engine::Box{seen.min - farthest, seen.size + farthest * 2}.Contains(number.from))
        return true;
    const engine::Vec2 at =
        number.from + engine::Vec2{number.sideways, height} * engine::Ease(engine::Ease::OutExpo)(share);
    if (!number.text && seen.Contains(at)) {
        if (!texts)
            texts = std::make_unique<engine::RentPool<engine::Text>>(instance.Get(), Owner());
        number.text = texts->Rent();
        number.text->text = engine::Format("-{0:0.#}", {number.damage});
        number.text->color = number.color;
    }
    if (number.text) {
        number.text->Owner()->SetPosition(at);
        // Full size until 0.8 of the time has passed; at 0.9 it is (1 - 0.9) / 0.2 = 0.5.
        const float size = std::min(1.0f, (1 - share) / shrinks);
        number.text->Owner()->SetLocalScale({size, size});
    }
    return true;
}

}  // namespace game
