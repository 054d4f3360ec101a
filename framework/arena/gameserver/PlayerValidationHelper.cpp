/*
 * Supplies the placeholder name, the minimum length check and the length counter for nicknames.
 */
#include "framework/arena/gameserver/PlayerValidationHelper.h"

#include "engine/base/Text.h"
#include "engine/language/Characters.h"
#include "engine/translations/TextTable.h"

namespace framework::PlayerValidationHelper {

std::string DefaultNick() { return engine::TextTable::Get().Find(DefaultNickname); }
std::string PlayerIdToTempNick(const std::string& playerId) { return DefaultNick() + "#" + playerId; }

std::string GetPlayerNameValidationError(const std::string& nickname) {
    // Spaces at the ends don't count, so " ab " has a length of 2 and is too short.
    return engine::Utf16Length(engine::Trimmed(nickname)) < NicknameMinLength ? ErrorShortNickname : std::string();
}

std::string CounterOf(const std::string& nickname) {
    const int length = static_cast<int>(engine::Utf16Length(nickname));
    // The limit is 15 - 2 - 1 = 12: a length of 12 gives no text, and 13 is the first to be shown.
    return length <= NicknameMaxLength - NicknameMaxLengthAlert - 1
               ? std::string()
               : std::to_string(length) + "/" + std::to_string(NicknameMaxLength);
}

}  // namespace framework::PlayerValidationHelper
