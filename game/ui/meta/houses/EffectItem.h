#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The name of an ability, or of what can be attacked.
class EffectItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const std::string& name);

private:
    engine::Ref<engine::Text> nameText;
};

}  // namespace game
