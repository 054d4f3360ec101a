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

// Fills the line by this many steps. The first level ends in the middle of its stage; each further level leads from
// there to the middle of the next.
engine::Task<> ProgressLineController::ShowWay(float steps, bool isFirst) {
    co_await engine::EndOfFrame();  // the stages are in their places only now
    const engine::Vec2 size = sliderRoot->Size();
    const float length = progressSlider->vertical ? size.y : size.x;
    const float first = (sizeOffset + elementSize / 2) / length;
    progressSlider->SetValue(isFirst ? first * steps : first + (elementSize + elementsSpacingSize) / length * steps,
                             false);
}

}  // namespace framework
