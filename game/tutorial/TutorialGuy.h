#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The guide: an old wizard with a bubble as high as his words.
class TutorialGuy : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void SetText(const std::string& text, engine::Vec2 minSize);  // only its width counts
    void SetHeightText(float heightText, engine::Vec2 size);      // room for words that are still to come

private:
    engine::Ref<engine::Text> textTutor;
};

}  // namespace game
