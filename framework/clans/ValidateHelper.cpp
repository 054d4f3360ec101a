#include "framework/clans/ValidateHelper.h"

#include "engine/language/Characters.h"

namespace framework {

std::string ValidateHelper::GetClanNameValidationError(const std::string& name) {
    const std::size_t letters = engine::Utf16Length(name);
    return letters < 3 ? "CLANS_ERROR_SHORT_CLANNAME" : letters > 25 ? "CLANS_ERROR_LONG_CLANNAME" : "";
}

}  // namespace framework
