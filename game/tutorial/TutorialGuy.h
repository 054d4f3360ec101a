#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

class TutorialGuy : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void SetText(const std::string& text, engine::Vec2 minSize);  // only the width of minSize is used
    void SetHeightText(float heightText, engine::Vec2 size);      // reserves room for the text; size.y isn't used

private:
    engine::Ref<engine::Text> textTutor;
};

}  // namespace game
