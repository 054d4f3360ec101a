#include "game/ui/battle/LoadTower.h"

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"

namespace game {

namespace {

constexpr std::string_view dots = "...";

std::string WithoutDots(const std::string& text) {
    constexpr std::string_view ellipsis = "…";
    if (text.ends_with(ellipsis))
        return text.substr(0, text.size() - ellipsis.size());
    return text.substr(0, text.find_last_not_of('.') + 1);
}

}  // namespace

void LoadTower::OnEnable() { animation = Start(Animate()); }

// Other code may change the text meanwhile, for example when the player chooses another language.
engine::Task<> LoadTower::Animate() {
    constexpr float pause = 0.5f;
    std::string& text = Owner()->Get<engine::Text>()->text;
    std::string shown;
    for (std::size_t count = 0;; count = (count + 1) % (dots.size() + 1)) {
        if (text != shown)
            initStr = WithoutDots(text);
        text = shown = initStr + std::string(dots.substr(0, count));
        co_await engine::RealSeconds(pause);
    }
}

}  // namespace game
