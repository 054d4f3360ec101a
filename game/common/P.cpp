/*
 * Gives the game one place to ask for framework features, weighted random choices, time texts and
 * pausing. Most methods pass straight through to the framework or foundation and keep no state
 * here. Pausing is the exception: it changes the shared clock and then publishes a message with
 * the result.
 */
#include "game/common/P.h"

#include <stdexcept>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/screen/Screen.h"
#include "foundation/DateUtils.h"
#include "foundation/RandomUtils.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/clans/ClansFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/GameMessages.h"

namespace game {

float P::DeltaAspect() {
    const engine::Screen& screen = engine::Screen::Get();
    // Casting before the division keeps the fraction. A 3000 x 1500 screen gives 2 / 1.779, about
    // 1.12.
    return static_cast<float>(screen.width) / static_cast<float>(screen.height) / DefAspect;
}

framework::LocalizationFeature* P::Localization() const {
    return framework::QNGC::Feature<framework::LocalizationFeature>();
}

framework::ClansFeature* P::Clans() const { return framework::QNGC::Feature<framework::ClansFeature>(); }

framework::PVPArenaFeature* P::Arena() const { return framework::QNGC::Feature<framework::PVPArenaFeature>(); }

framework::ScreensFeature* P::Screens() const { return framework::QNGC::Feature<framework::ScreensFeature>(); }

framework::CoreDefaultsFeature* P::Core() const { return framework::QNGC::Feature<framework::CoreDefaultsFeature>(); }

int P::GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) const {
    return foundation::RandomUtils::GetRandomIndexFromProbabilityArray(probabilities);
}

int P::GetRandomIndexFromProbabilityArray(std::span<const int> probabilities) const {
    // The temporary vector of floats selects the other overload and lives until that call returns.
    // Weights above 2^24 may be rounded.
    return GetRandomIndexFromProbabilityArray(std::vector<float>(probabilities.begin(), probabilities.end()));
}

std::string P::FormatTime(std::int64_t time, bool showHours) const {
    const auto seconds = static_cast<double>(time);
    return showHours ? foundation::DateUtils::BuildHHMMSS(seconds) : foundation::DateUtils::BuildMMSS(seconds);
}

std::string P::ToRoman(int number) const {
    // Four thousand would need MMMM, which the notation doesn't have.
    if (number < 0 || number >= 4000)
        throw std::out_of_range("insert value betwheen 1 and 3999");
    // Must stay in descending order, with pairs such as CM before D; otherwise 900 would become
    // DCCCC.
    constexpr std::pair<int, const char*> letters[] = {{1000, "M"}, {900, "CM"}, {500, "D"}, {400, "CD"}, {100, "C"},
                                                       {90, "XC"},  {50, "L"},   {40, "XL"}, {10, "X"},   {9, "IX"},
                                                       {5, "V"},    {4, "IV"},   {1, "I"}};
    std::string roman;
    // Takes the largest value that still fits, again and again: 1994 gives M (994 left), CM (94),
    // XC (4) and IV, so MCMXCIV.
    for (const auto& [value, letter] : letters)
        for (; number >= value; number -= value)
            roman += letter;
    return roman;
}

std::int64_t P::GetTimeSeconds() const { return framework::TimeModule::TotalTime(); }

void P::SetPause(const engine::Referable& holder, bool isPause, bool isOnlyObjects) {
    engine::Clock& clock = engine::Clock::Get();
    // Has to happen before StandsStill() is asked below, so that the answer includes this holder's
    // change.
    if (!isOnlyObjects)
        isPause ? clock.Hold(holder) : clock.LetGo(holder);
    // Letting go doesn't always end the pause: if two holders paused and one lets go, the clock
    // still stands and the message still says paused.
    Publish(PauseGameMsg(isPause || clock.StandsStill()));
}

}  // namespace game
