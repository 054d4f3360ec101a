/*
 * Chooses one match value from the screen's shape and copies it into the scalers. ScalePreferences
 * stores the value in a Decision shared through engine::Singles, and a ScaleSetup passes it to the
 * scalers on its own object and removes itself. ScalePreferences must be created first, because a
 * ScaleSetup that runs earlier copies the initial 0.
 */
#include "framework/uikit/scaling/ScalePreferences.h"

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/objects/Instantiate.h"
#include "engine/screen/Screen.h"
#include "framework/uikit/scaling/OrthographicScaler.h"

namespace framework {

namespace {

struct Decision {
    float match = 0;
};
Decision& Decided() { return engine::Singles::Now().Of<Decision>(); }

}  // namespace

void ScalePreferences::Describe(engine::Archive& archive) {
    archive("switchRatio", switchRatio)("simpleCompare", simpleCompare)("pref", pref);
    archive("lessMatchValue", lessMatchValue)("greaterMatchValue", greaterMatchValue);
}

void ScalePreferences::OnCreate() {
    const engine::Screen& screen = engine::Screen::Get();
    const float ratio = static_cast<float>(screen.height) / static_cast<float>(screen.width);
    // A pref without a positive width can't be divided by, so switchRatio is used even with
    // simpleCompare.
    const float between = simpleCompare && pref.x > 0 ? pref.y / pref.x : switchRatio;
    // With the defaults, a 1920 x 1080 screen has a ratio of 0.5625, above 0.56, and gets 0; 2400
    // x 1080 has 0.45 and gets 1.
    Decided().match = ratio > between ? lessMatchValue : greaterMatchValue;
}

float ScalePreferences::MatchWidthOrHeight() { return Decided().match; }

void ScaleSetup::OnCreate() {
    if (auto* scaler = Owner()->Get<engine::CanvasScaler>())
        scaler->match = ScalePreferences::MatchWidthOrHeight();
    if (auto* scaler = Owner()->Get<OrthographicScaler>())
        scaler->matchWidthOrHeight = ScalePreferences::MatchWidthOrHeight();
    engine::Destroy(this);
}

}  // namespace framework
