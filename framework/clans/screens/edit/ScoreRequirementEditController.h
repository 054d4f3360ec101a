/*
 * Declares a control for choosing a score in steps; its owner calls Inject first, then SetScore.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class ScoreRequirementEditController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Inject(double one, double other, double step);  // the bounds, in any order
    double Score() const { return currentScore; }
    void SetScore(double score);
    // Raised by SetScore, even if the score stays the same, but not by Inject.
    engine::BoundEvent<> OnScoreChanged;

private:
    void SetupView();

    engine::Ref<engine::Button> prevScoreButton, nextScoreButton;
    engine::Ref<engine::Text> selectedScore;
    // After Inject, currentScore stays between minScore and maxScore.
    double minScore = 0, maxScore = 0, stepScore = 0, currentScore = 0;
};

}  // namespace framework
