#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The name of an ability, or of a kind of target that the unit can attack. A tap explains it.
class EffectItem : public engine::Component {
public:
    struct Effect {
        std::string name;
        std::string description;  // empty: a tap explains nothing
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Show(const Effect& effect);

private:
    std::string description;
    engine::Ref<engine::Text> nameText;
};

}  // namespace game
