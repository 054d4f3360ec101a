#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class Fragment;

// The clans' window has a frame for its pages. Those that other screens open, such as the arena, lie in this one.
class ClanPages : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Object& Page();               // what they lie in
    void ShowAround(Fragment* fragment);  // the one that is seen now; hides for others, and for none

private:
    void ShowTitle();

    engine::Ref<engine::Object> page;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Button> back;
    engine::Ref<Fragment> current;
    engine::Subscription titleNews, presses;
};

}  // namespace framework
