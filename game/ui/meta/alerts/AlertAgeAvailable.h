#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class ModelMapObject;

// An age of the castle that is still closed, and what it will open.
class AlertAgeAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string AgeNum;                                     // as it is shown
    std::vector<const ModelMapObject*> ListAvailableCards;  // may be none

private:
    engine::Ref<engine::UiRect> mainContent;
    engine::Ref<framework::Rows> contentCards;
    engine::Ref<engine::Text> numAgeText;
};

}  // namespace game
