#include "framework/backend/client/NativeAdapter.h"

#include "engine/language/LetterCase.h"
#include "engine/phone/Device.h"
#include "foundation/NativeUtils.h"

namespace framework::zelk::NativeAdapter {

std::string DeviceId() { return engine::Device::Get().Data().id; }
std::string DeviceOSVersion() { return engine::Device::Get().Data().systemVersion; }

std::string CurrentLocale() {
    return engine::ChangeCase(foundation::NativeUtils::GetLocaleRegion(), engine::LetterCase::Lower);
}

std::optional<std::string> PendingQuery() {
    const std::optional<std::string> link = engine::Device::Get().OpeningLink();
    const std::size_t question = link ? link->find('?') : std::string::npos;
    if (question == std::string::npos)
        return {};
    return link->substr(question + 1, link->find('#', question) - question - 1);
}

}  // namespace framework::zelk::NativeAdapter
