#include "game/ui/kit/Hint.h"

#include "engine/assets/Assets.h"
#include "engine/base/Singles.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/tweens/Animate.h"
#include "framework/uikit/Window.h"

namespace game {

namespace {
struct LastHint {
    engine::Ref<engine::Object> hint;
};
}  // namespace

void ShowHint(engine::Object& button, const std::string& text) {
    engine::Ref<engine::Object>& hint = engine::Singles::Now().Of<LastHint>().hint;
    engine::DestroyNow(hint.Get());
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/kit/Hint");
    hint = engine::Instantiate(&look->Root(), &button);
    hint->Child("Text")->Get<engine::Text>()->text = text;
    const auto* window = button.GetAbove<framework::Window>();
    hint->SetParent(window ? window->Owner() : engine::Canvas::Above(button)->Owner());  // a list would cut it off
    engine::Later(hint.Get(), 2, [shown = hint] { engine::Destroy(shown.Get()); }).RealTime();
}

}  // namespace game
