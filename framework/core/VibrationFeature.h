#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "framework/core/features/Feature.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

class VibrationFeature : public InstantFeature, public ICoreSaveable {
public:
    VibrationFeature() : InstantFeature(FeatureDependencyType::Vibration, "Vibration Feature") {}

    bool Enable = false;

    void SimpleVibrate(int milliseconds) const { Vibrate(milliseconds); }
    void MediumVibrate() const { Vibrate(30); }
    void HighVibrate() const { Vibrate(35); }
    void FewVibrates() const { Vibrate({0, 40, 60, 40, 60, 40}, -1); }
    void Vibrate(int milliseconds) const { Vibrate({0, milliseconds}, -1); }
    // The pattern: milliseconds off and on in turn; repeat: the index from which it repeats, or -1 to play it once.
    void Vibrate(std::vector<int> pattern, int repeat) const;
    void Cancel() const { Vibrate({}, -1); }

    std::string SaveKey() const override { return "vbr"; }
    void DescribeState(engine::Archive& state) override { state("enbl", Enable); }
};

}  // namespace framework
