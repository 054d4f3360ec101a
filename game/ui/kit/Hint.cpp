#include "game/ui/kit/Hint.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/tweens/Animate.h"
#include "framework/uikit/Window.h"

namespace game {

engine::Ref<engine::Object> ShowHint(engine::Object& button, const std::string& text) {
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/kit/Hint");
    engine::Ref<engine::Object> hint = engine::Instantiate(&look->Root(), &button);
    hint->Child("Text")->Get<engine::Text>()->text = text;
    if (const auto* window = button.GetAbove<framework::Window>())  // a list would cut it off
        hint->SetParent(window->Owner());
    engine::Later(hint.Get(), 2, [hint] { engine::Destroy(hint.Get()); }).RealTime();
    return hint;
}

}  // namespace game
