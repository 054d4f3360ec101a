/*
 * Lets the player step a score up and down between two bounds. Both buttons go through SetScore,
 * which checks the score, redraws and raises OnScoreChanged.
 */
#include "framework/clans/screens/edit/ScoreRequirementEditController.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void ScoreRequirementEditController::Describe(engine::Archive& archive) {
    archive.Needs("Minus", prevScoreButton).Needs("Plus", nextScoreButton).Needs("Amount", selectedScore);
    archive("onScoreChanged", OnScoreChanged);
}

void ScoreRequirementEditController::OnCreate() {
    // The last step is cut short at the bound: with a minimum of 0 and a step of 200, 100 goes to
    // 0, not to -100.
    prevScoreButton->onClick.Connect(this, [this] { SetScore(std::max(currentScore - stepScore, minScore)); });
    nextScoreButton->onClick.Connect(this, [this] { SetScore(std::min(currentScore + stepScore, maxScore)); });
}

void ScoreRequirementEditController::Inject(double one, double other, double step) {
    minScore = std::min(one, other);
    maxScore = std::max(one, other);
    stepScore = step;
    currentScore = minScore;
    SetupView();
}

void ScoreRequirementEditController::SetScore(double score) {
    // A score out of bounds is ignored: the old one stays and no event is raised.
    if (score < minScore || score > maxScore)
        return;
    currentScore = score;
    SetupView();
    OnScoreChanged.Raise();
}

void ScoreRequirementEditController::SetupView() {
    constexpr double same = 0.0001;
    // Bounds that are equal but for rounding leave nothing to choose, so both buttons are locked.
    const bool isLocked = maxScore - minScore < same;
    prevScoreButton->SetInteractable(!isLocked && minScore < currentScore);
    nextScoreButton->SetInteractable(!isLocked && currentScore < maxScore);
    selectedScore->text = std::to_string(static_cast<std::int64_t>(currentScore));
}

}  // namespace framework
