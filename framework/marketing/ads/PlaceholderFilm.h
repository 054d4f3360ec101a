#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Object;
}  // namespace engine

namespace framework {

// The picture of a film where the phone brings none of its own. It says what it is, and closes by itself once it has
// paid; whoever presses the cross before gets nothing.
class PlaceholderFilm : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Object> film;
    engine::Ref<engine::Button> close;
};

}  // namespace framework
