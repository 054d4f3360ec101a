#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "game/data/units/InfoUnit.h"

namespace engine {
class Image;
}

namespace game {

class SquadFilter : public engine::Component {
public:
    struct Choice {
        TypeSelectedIcon squad;  // None: all classes
        const char* icon;
        bool isChosen = false;
    };

    void Describe(engine::Archive& archive) override;
    void Show(const Choice& choice);

    engine::Color selectColor, normColor;

private:
    engine::Ref<engine::Image> icon;
};

}  // namespace game
