#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Object;
class Text;
}  // namespace engine

namespace framework {

class SaveItem : public engine::Component {
public:
    enum class Look { Idle, Selected, Unselected };

    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::Button> face;
    engine::Ref<engine::Text> time, lastPlayed;
    engine::Ref<engine::Object> idleState, selectState, frame, unselectState, shadow;

    void Show(std::int64_t seconds);                            // the castle's age, such as "12d 4h 31m"
    void Tell(const std::string& player, std::int64_t played);  // who played last, and when, if that is known
    void Show(Look look);
};

}  // namespace framework
