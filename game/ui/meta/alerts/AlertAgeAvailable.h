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

// Describes an age of the castle that is still locked, and the cards that it will unlock.
class AlertAgeAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string AgeNum;                                     // the age's number as players see it
    std::vector<const ModelMapObject*> ListAvailableCards;  // may be empty

private:
    engine::Ref<engine::UiRect> mainContent;
    engine::Ref<framework::Rows> contentCards;
    engine::Ref<engine::Text> numAgeText;
};

}  // namespace game
