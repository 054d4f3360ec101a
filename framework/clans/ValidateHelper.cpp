#include "framework/clans/ValidateHelper.h"

#include <ctime>

#include "engine/language/Characters.h"

namespace framework {

std::string ValidateHelper::GetClanNameValidationError(const std::string& name) {
    const std::size_t letters = engine::Utf16Length(name);
    return letters < 3 ? "CLANS_ERROR_SHORT_CLANNAME" : letters > 25 ? "CLANS_ERROR_LONG_CLANNAME" : "";
}

std::string ValidateHelper::ToMessageDate(std::int64_t time) {
    const std::time_t seconds = time;
    char text[32];
    std::strftime(text, sizeof text, "%H:%M:%S %m.%d", std::localtime(&seconds));
    return text;
}

}  // namespace framework
