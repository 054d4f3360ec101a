#include "remote/RoomPass.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/Text.h"
#include "engine/data/Md5.h"

namespace remote {

std::string RoomPass::Text(const std::string& playerKey) const {
    const std::string told = std::to_string(time) + " " + playerId;
    return engine::Md5(playerKey + engine::Md5(playerKey + "rooms " + told)) + " " + told;
}

std::string RoomPass::PlayerOf(const std::string& text, std::int64_t now,
                               const std::function<std::string(const std::string& id)>& keyOf) {
    constexpr std::int64_t secondsValid = 24 * 3600;
    // Players' ids consist of visible ASCII characters, without spaces.
    const auto isPlain = [](char sign) { return sign > ' ' && sign <= '~'; };
    const std::vector<std::string_view> words = engine::Split(text, ' ');
    const auto time = words.size() == 3 ? engine::ToNumber<std::int64_t>(words[1]) : std::nullopt;
    if (!time || *time < now - secondsValid || *time > now + secondsValid || words[2].empty() ||
        !std::ranges::all_of(words[2], isPlain))
        return {};
    const RoomPass pass{std::string(words[2]), *time};
    return pass.Text(keyOf(pass.playerId)) == text ? pass.playerId : std::string();
}

}  // namespace remote
