/*
 * Decides which picture scale to use, by a fixed value, by rules on the screen size, by memory or
 * by asking another selector. CurrentScale of a detecting selector calls Detected on first use and
 * keeps the result. Selectors can refer to others, so one query may run through a chain of them,
 * which must not lead back to its start.
 */
#include "framework/uikit/scaling/ScaleSelector.h"

#include <algorithm>

#include "engine/screen/Screen.h"

namespace framework {

namespace {

// An unassigned selector yields Undefined, which the caller has to deal with.
Scale Ask(const engine::Asset<ScaleSelector>& selector) {
    return selector ? selector->CurrentScale() : Scale::Undefined;
}

Scale OrLowest(Scale scale) { return scale == Scale::Undefined ? ScaleUtils::minScale : scale; }

}  // namespace

void ConstantScaleSelector::Describe(engine::Archive& archive) { archive("scale", scale); }

Scale DetectingScaleSelector::CurrentScale() const {
    // Undefined marks a scale that hasn't been detected yet. If detection itself returns
    // Undefined, the next call tries again.
    if (scale == Scale::Undefined)
        DetectScale();
    return scale;
}

void DpiBasedScaleSelector::ScalingRule::Describe(engine::Archive& archive) {
    archive("dpiValue", dpiValue)("rule", rule)("scale", scale);
}

bool DpiBasedScaleSelector::ScalingRule::Check(float value) const {
    // The rules are sets of bits: LessOrEqual is 5, that is Less (1) and Equal (4), so it accepts
    // values below or equal to dpiValue.
    const auto includes = [this](Rule part) { return (static_cast<int>(rule) & static_cast<int>(part)) != 0; };
    return (includes(Rule::Less) && value < dpiValue) || (includes(Rule::Great) && value > dpiValue) ||
           (includes(Rule::Equal) && value == dpiValue);
}

void DpiBasedScaleSelector::Describe(engine::Archive& archive) {
    archive("reserveSelector", reserveSelector)("referenceResolution", referenceResolution)("rules", rules);
}

Scale DpiBasedScaleSelector::Detected() const {
    const engine::Screen& screen = engine::Screen::Get();
    // The value compared with dpiValue is a size ratio, not a density. For 1080 x 2400 and a
    // reference of 320 x 568 it is the larger of 3.38 and 4.23, so 4.23.
    const float value = std::max(static_cast<float>(screen.width) / referenceResolution.x,
                                 static_cast<float>(screen.height) / referenceResolution.y);
    const auto rule =
        std::find_if(rules.begin(), rules.end(), [value](const ScalingRule& one) { return one.Check(value); });
    // The first rule that applies wins, so narrow limits must stand before wide ones: a rule for
    // up to 3 placed first would hide one for up to 2.
    if (rule != rules.end())
        return rule->scale;
    return reserveSelector ? reserveSelector->CurrentScale() : Scale::x2;
}

void MemoryBasedSelector::Describe(engine::Archive& archive) {
    archive("minMemoryMB", minMemoryMB)("lessMemorySelector", lessMemorySelector)("moreMemorySelector",
                                                                                  moreMemorySelector);
}

Scale MemoryBasedSelector::Detected() const {
    // The comparison is strict: exactly minMemoryMB still counts as less memory. The answer stays
    // Undefined if the chosen selector is missing.
    return Ask(minMemoryMB < engine::Screen::Get().memoryMB ? moreMemorySelector : lessMemorySelector);
}

void PlatformSelector::Describe(engine::Archive& archive) {
    archive("androidSelector", androidSelector)("iOSSelector", iOSSelector);
}

Scale PlatformSelector::Detected() const { return OrLowest(Ask(androidSelector)); }

}  // namespace framework
