/*
 * Defines the records that tell which picture scale an interface should load. ScaleSelector is the
 * common interface; DetectingScaleSelector adds a stored result, and its subclasses supply only
 * the decision in Detected. Some selectors hold references to others and pass the question on, so
 * they can be nested.
 */
#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "framework/uikit/scaling/Scale.h"

namespace framework {

class ScaleSelector : public engine::Record {
public:
    virtual Scale CurrentScale() const = 0;
    // Does nothing by default, which suits selectors that have nothing to detect.
    virtual void DetectScale() const {}
};

class ConstantScaleSelector : public ScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    Scale CurrentScale() const override { return scale; }

    Scale scale = Scale::x2;
};

class DetectingScaleSelector : public ScaleSelector {
public:
    Scale CurrentScale() const override;
    // Detects again even if a scale is already stored, whereas CurrentScale detects only while it
    // is Undefined. Call it when the conditions may have changed.
    void DetectScale() const override { scale = Detected(); }

protected:
    virtual Scale Detected() const = 0;

private:
    // Mutable because the const methods CurrentScale and DetectScale fill it.
    mutable Scale scale = Scale::Undefined;
};

class DpiBasedScaleSelector : public DetectingScaleSelector {
public:
    // Great is 2, LessOrEqual is 5 and GreatOrEqual is 6, so the combined rules contain the bits
    // of their parts. Check depends on these values; a new enumerator in between would shift them.
    enum class Rule { Less = 1, Great, Equal = 4, LessOrEqual, GreatOrEqual };

    struct ScalingRule {
        void Describe(engine::Archive& archive);
        bool Check(float value) const;

        float dpiValue = 0;
        Rule rule = Rule::LessOrEqual;
        Scale scale = Scale::x2;
    };

    void Describe(engine::Archive& archive) override;

    engine::Asset<ScaleSelector> reserveSelector;  // used if no rule applies; null: x2
    engine::Vec2 referenceResolution{320, 568};
    // Tried in this order until one applies.
    std::vector<ScalingRule> rules;

protected:
    Scale Detected() const override;
};

class MemoryBasedSelector : public DetectingScaleSelector {
public:
    void Describe(engine::Archive& archive) override;

    // Devices need more than this amount to get moreMemorySelector.
    int minMemoryMB = 512;
    engine::Asset<ScaleSelector> lessMemorySelector, moreMemorySelector;

protected:
    Scale Detected() const override;
};

class PlatformSelector : public DetectingScaleSelector {
public:
    void Describe(engine::Archive& archive) override;

    engine::Asset<ScaleSelector> androidSelector, iOSSelector;

protected:
    Scale Detected() const override;
};

}  // namespace framework
