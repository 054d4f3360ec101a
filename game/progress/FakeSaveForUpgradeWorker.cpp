#include "game/progress/FakeSaveForUpgradeWorker.h"

#include <optional>

#include "engine/base/Text.h"

namespace game {

FakeSaveForUpgradeWorker::FakeSaveForUpgradeWorker(std::string_view text) {
    for (const std::string_view pair : engine::Split(text, ';')) {
        const std::size_t colon = pair.find(':');
        if (colon == pair.npos)
            continue;
        if (const std::optional<int> value = engine::ToNumber<int>(pair.substr(colon + 1)))
            upgradesInt[std::string(pair.substr(0, colon))] = *value;
    }
}

int FakeSaveForUpgradeWorker::GetInt(const std::string& key, int) const {
    const auto found = upgradesInt.find(key);
    return found == upgradesInt.end() ? 0 : found->second;
}

std::string FakeSaveForUpgradeWorker::GetStringValues() const {
    std::string text;
    for (const auto& [key, value] : upgradesInt)
        text.append(text.empty() ? "" : ";").append(key).append(":").append(std::to_string(value));
    return text;
}

}  // namespace game
