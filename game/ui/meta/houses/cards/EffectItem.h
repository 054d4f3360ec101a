#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The name of an ability, which a tap explains, or of what can be attacked.
class EffectItem : public engine::Component {
public:
    struct Effect {
        std::string name;
        std::string description;  // empty: there is nothing to explain
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Show(const Effect& effect);

private:
    std::string description;
    engine::Ref<engine::Text> nameText;
};

}  // namespace game
