/*
 * Runs a countdown on its object: StartTimer creates the timer and shows the object, UpdateUI
 * ticks it and writes the time, and Complete hides the object and tells the listeners. The timer
 * gets Complete as its callback.
 */
#include "framework/views/TimerContainer.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "foundation/DateUtils.h"

namespace framework {

void TimerContainer::Describe(engine::Archive& archive) {
    archive.Needs("Time", value).Finds("Bar/Fill", progressBar);
    archive("isCountingUp", isCountingUp)("isSimplify", isSimplify);
}

void TimerContainer::StartTimer(std::int64_t startTime, std::int64_t completeTime) {
    timer.reset();  // the end of an earlier countdown must not hide this one
    // An empty or reversed span, such as 50 to 50, completes at once and creates no timer.
    if (startTime >= completeTime)
        return Complete();
    timer.emplace(static_cast<double>(std::max<std::int64_t>(startTime, 0)), static_cast<double>(completeTime),
                  [this] { Complete(); });
    // Needed because the end of an earlier countdown has deactivated the object.
    Owner()->SetActive(true);
    UpdateUI();
}

void TimerContainer::UpdateUI() {
    if (!timer || timer->Tick())
        return;
    const std::int64_t seconds = isCountingUp ? timer->CountdownValue() : timer->TimerValue();
    const bool isShort = isSimplify && seconds < foundation::DateUtils::SecondsInHour;
    const auto shown = static_cast<double>(seconds);
    value->text = isShort ? foundation::DateUtils::SecondsToMMSS(shown) : foundation::DateUtils::SecondsToHHMMSS(shown);
    if (progressBar)
        progressBar->fillAmount = static_cast<float>(timer->NormalizedProgress());
}

void TimerContainer::InstantComplete() {
    if (!timer)
        return;
    timer->Complete();
    // Ticks right away instead of leaving it to the next update.
    timer->Tick();
}

void TimerContainer::Complete() {
    // Hiding comes before the event, so a listener that shows the object again isn't overruled.
    Owner()->SetActive(false);
    OnComplete.Raise();
}

}  // namespace framework
