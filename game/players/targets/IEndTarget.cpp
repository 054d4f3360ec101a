#include "game/players/targets/IEndTarget.h"

#include <charconv>

#include "engine/base/Error.h"
#include "game/ui/battle/MapTargetUI.h"

namespace game {

namespace {

template <class T>
T Number(const IEndTarget::Params& param, std::size_t index) {
    const std::string text = index < param.size() ? param[index] : "";
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw engine::Error("the goal \"" + param.front() + "\" needs a number as its value " + std::to_string(index) +
                            ", found \"" + text + "\"");
    return number;
}

}  // namespace

std::int64_t IEndTarget::WholeParam(const Params& param, std::size_t index) {
    return Number<std::int64_t>(param, index);
}

float IEndTarget::FractionParam(const Params& param, std::size_t index) { return Number<float>(param, index); }

void IEndTarget::ShowName() const {
    if (targetView)
        targetView->SetText(NameTarget());
}

}  // namespace game
