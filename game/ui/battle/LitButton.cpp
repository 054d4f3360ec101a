#include "game/ui/battle/LitButton.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/progress/Saves.h"
#include "game/ui/kit/Hint.h"

namespace game {

void LitButton::Describe(engine::Archive& archive) { archive("lit", lit)("hint", hint); }

void LitButton::WhenPressed(const engine::Component& owner, std::function<void()> call) const {
    engine::Beside<engine::Button>(*this).onClick.Connect(&owner, [this, call = std::move(call)] {
        if (wasHeld)
            return;
        call();
        if (IsLit())
            ExplainAtFirst();
    });
}

void LitButton::OnPress(engine::PointerEvent&) {
    wasHeld = false;
    if (!hint.empty())
        holding = Start(Hold());
}

engine::Task<> LitButton::Hold() {
    co_await engine::RealSeconds(0.5f);
    wasHeld = true;
    Explain();
}

void LitButton::Explain() const { ShowHint(*Owner(), engine::TextTable::Get().Find(hint)); }

void LitButton::ExplainAtFirst() const {
    constexpr int enough = 2;
    const std::string key = "told_" + hint;
    const int times = hint.empty() ? enough : Saves::Get().GetInt(key);
    if (times >= enough && !isAlwaysNew)
        return;
    Saves::Get().PutInt(key, times + 1);
    Explain();
}

void LitButton::Light(bool isOn) {
    if (isOn == IsLit())
        return;
    auto& face = Owner()->Get<engine::Image>()->sprite;
    if (isOn)
        quiet = std::exchange(face, lit);
    else
        face = std::exchange(quiet, nullptr);
}

}  // namespace game
