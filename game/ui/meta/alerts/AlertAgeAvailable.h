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

// Says that an age of the castle is still locked.
class AlertAgeAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string AgeNum;  // the alert's title
    std::vector<const ModelMapObject*> ListAvailableCards;

private:
    engine::Ref<engine::UiRect> mainContent;
    engine::Ref<framework::Rows> contentCards;
    engine::Ref<engine::Text> numAgeText;
};

}  // namespace game
