/*
 * A button for one age that keeps no state of its own: the caller passes a whole Tab to Show
 * whenever something changes.
 */
#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

class AgeButton : public engine::Component {
public:
    // A default Tab is the first age, neither selected nor locked.
    struct Tab {
        int age = 0;  // the first is 0
        bool isSelected = false, isLocked = false;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Tab& tab);

    engine::Color selectColorText, defColorText, lockColorText;

private:
    engine::Ref<engine::Text> textName;
    engine::Ref<engine::Object> normState, selectState, lockState;
};

}  // namespace game
