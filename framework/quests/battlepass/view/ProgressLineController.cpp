#include "framework/quests/battlepass/view/ProgressLineController.h"

#include <algorithm>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Slider.h"
#include "framework/quests/battlepass/BattlePassInstance.h"

namespace framework {

void ProgressLineController::Describe(engine::Archive& archive) {
    archive("sizeOffset", sizeOffset)("elementSize", elementSize)("elementsSpacingSize", elementsSpacingSize);
    archive.Needs("Content", sliderRoot).Needs("Content/Way", progressSlider);
}

void ProgressLineController::UpdateViews(const BattlePassInstance& pass) {
    const float share = static_cast<float>(pass.Points()) / static_cast<float>(pass.LevelPoints());
    StopTasks();
    Start(ShowWay(share + static_cast<float>(std::max(pass.Level() - 2, 0)), pass.Level() <= 1));
}

// Fills the line up to the player's progress: `steps` stages beyond the middle of the first stage. isFirst: he hasn't
// completed the first stage, and `steps` is his share of the way to its middle.
engine::Task<> ProgressLineController::ShowWay(float steps, bool isFirst) {
    co_await engine::EndOfFrame();  // the layout places the stages only at the end of the frame
    const engine::Vec2 size = sliderRoot->Size();
    const float length = progressSlider->vertical ? size.y : size.x;
    const float first = (sizeOffset + elementSize / 2) / length;
    progressSlider->SetValue(isFirst ? first * steps : first + (elementSize + elementsSpacingSize) / length * steps,
                             false);
}

}  // namespace framework
