#include "game/ui/meta/map/LineDotsContainer.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/sound/SoundClip.h"
#include "engine/tweens/Animate.h"
#include "game/common/SoundManager.h"

namespace game {

void LineDotsContainer::Describe(engine::Archive& archive) {
    archive("padding", padding)("spacing", spacing)("disbleDots", disbleDots)("enableDots", enableDots);
    archive("stepSound", stepSound).Needs("Dot", dotTemplate);
}

void LineDotsContainer::Init(engine::Vec2 from, engine::Vec2 to) {
    const float step = engine::UiRect::Of(*dotTemplate->Owner())->Size().x + spacing,
                length = engine::Distance(from, to);
    float first = length;
    for (float at = length / 2; at > padding; at -= step)
        first = at;
    for (float at = first; at < length - padding; at += step)
        AddDot(from, to, at);
    dotTemplate->Owner()->SetActive(false);
}

void LineDotsContainer::AddDot(engine::Vec2 from, engine::Vec2 to, float distance) {
    auto* next = engine::Instantiate(dotTemplate.Get(), Owner());
    const float length = engine::Distance(from, to);
    engine::UiRect::Of(*next->Owner())->position = length > 0 ? from + (to - from) * (distance / length) : to;
    dotsLists.emplace_back(next);
}

void LineDotsContainer::SetActive(bool value) {
    for (const auto& one : dotsLists)
        one->sprite = value ? enableDots : disbleDots;
}

float LineDotsContainer::LightUp() {
    constexpr float between = 0.16f, flash = 0.35f;
    float begin = 0;
    for (const auto& one : dotsLists) {
        engine::Later(one.Get(), begin, [this, one] {
            one->sprite = enableDots;
            engine::Punch(one->Owner(), {0.9f, 0.9f}, flash);
            SoundManager::PlaySound(stepSound);
        });
        begin += between;
    }
    return begin;
}

}  // namespace game
