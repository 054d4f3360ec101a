#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class Fragment;

// The frame around clan pages that are opened outside the clans' own window, for example from the arena.
class ClanPages : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Object& Page();  // activates the frame, and returns the parent for its pages
    // Hides the frame if the fragment is null or doesn't belong to the clans.
    void ShowAround(Fragment* fragment);

private:
    void ShowTitle();

    engine::Ref<engine::Object> page;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Button> back;
    engine::Ref<Fragment> current;
    engine::Subscription titleNews, presses;
};

}  // namespace framework
