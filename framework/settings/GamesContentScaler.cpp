/*
 * Enlarges its owner once, after the first frame, by the largest scale among the steps that the
 * width of its rectangle exceeds.
 */
#include "framework/settings/GamesContentScaler.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"

namespace framework {

void GamesContentScaler::ScaleByWidth::Describe(engine::Archive& archive) {
    archive("targetWidth", targetWidth)("scale", scale);
}

void GamesContentScaler::Describe(engine::Archive& archive) { archive("scales", scales); }

void GamesContentScaler::OnStart() { Start(Fit()); }

engine::Task<> GamesContentScaler::Fit() const {
    co_await engine::NextFrame();  // the width is known only after the first frame
    const float width = engine::UiRect::Of(*Owner())->Size().x;
    // Starting at 1 keeps content from shrinking. With steps (600, 1.2) and (900, 1.5), a width of
    // 800 gives 1.2, and exactly 600 still gives 1.
    float scale = 1;
    for (const ScaleByWidth& step : scales)
        if (step.targetWidth < width)
            scale = std::max(scale, step.scale);
    Owner()->SetLocalScale({scale, scale});
}

}  // namespace framework
