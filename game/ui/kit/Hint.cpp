#include "game/ui/kit/Hint.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Singles.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/language/Characters.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "framework/uikit/Window.h"

namespace game {

namespace {
struct LastHint {
    engine::Ref<engine::Object> hint;
};
}  // namespace

static void KeepOnScreen(const engine::Object& hint, const engine::Object& canvas) {
    constexpr float margin = 8;
    auto& rect = *hint.Get<engine::UiRect>();
    const float place = canvas.ToLocal(hint.Position()).x;
    const float most = (engine::UiRect::Of(canvas)->Size().x - rect.Size().x) / 2 - margin;
    const float aside = std::clamp(place, -most, most) - place;
    rect.position.x += aside;
    hint.Child("Tip")->Get<engine::UiRect>()->position.x -= aside;
}

static double SecondsFor(const std::string& text) {
    constexpr double atLeast = 2, lettersPerSecond = 16;
    return std::max(atLeast, static_cast<double>(engine::Utf16Length(text)) / lettersPerSecond);
}

static engine::Task<> EndWith(engine::Ref<engine::Object> button, engine::Ref<engine::Object> hint, double shown) {
    const double end = engine::Clock::Get().RealTime() + shown;
    co_await engine::Until([&] { return !button || !button->IsActive() || engine::Clock::Get().RealTime() >= end; });
    engine::Destroy(hint.Get());
}

engine::Text& ShowHint(engine::Object& button, const std::string& text) {
    engine::Ref<engine::Object>& hint = engine::Singles::Now().Of<LastHint>().hint;
    engine::DestroyNow(hint.Get());
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/kit/Hint");
    hint = engine::Instantiate(&look->Root(), &button);
    auto& words = *hint->Child("Text")->Get<engine::Text>();
    words.text = text;
    engine::Object* canvas = engine::Canvas::Above(button)->Owner();
    const auto* window = button.GetAbove<framework::Window>();
    hint->SetParent(window ? window->Owner() : canvas);  // otherwise a list around the button would cut the hint off
    KeepOnScreen(*hint, *canvas);
    words.Start(EndWith(&button, hint, SecondsFor(text)));
    return words;
}

}  // namespace game
