#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {

// Shows recommended clans, once, to players who have never had a clan.
class ClansIntroductionController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void CheckIntroduction();
    void OpenRecommendations(float delay);  // in seconds
    void OpenRecommendations();

private:
    TopType introductionTop = TopType::Recommendations;
    float openTopDelay = 0.4f;
    engine::Tween opening;
};

}  // namespace framework
