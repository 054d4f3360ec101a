#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {

// Who has never had a clan is shown those that would suit him, once.
class ClansIntroductionController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void CheckIntroduction();
    void OpenRecommendations(float delay);  // seconds
    void OpenRecommendations();

private:
    TopType introductionTop = TopType::Recommendations;
    float openTopDelay = 0.4f;
    engine::Tween opening;
};

}  // namespace framework
