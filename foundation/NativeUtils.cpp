/*
 * Passes requests to the engine's services for links, device data and the state of the
 * application, and decides what happens if something is empty or can't be opened. OpenApplication
 * falls back to the store, and OpenUrl to a second link. The functions keep no state of their own.
 */
#include "foundation/NativeUtils.h"

#include <algorithm>

#include "engine/language/LetterCase.h"
#include "engine/phone/Device.h"
#include "engine/phone/Links.h"
#include "engine/run/AppState.h"

namespace foundation::NativeUtils {

void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption) {
    engine::Links::Get().Share(caption, url.empty() ? textShare : textShare + " " + url);
}

std::string WithoutLongWords(const std::string& text) {
    constexpr std::size_t longest = 60;
    std::string shown;
    for (std::size_t at = 0; at < text.size();) {
        // Without a further separator, `npos` is limited to the last index, so `end` becomes the
        // size of the text. The separator stays in the piece, which keeps the spaces and line
        // breaks after short words.
        const std::size_t end = std::min(text.find_first_of(" \n", at), text.size() - 1) + 1;
        shown += end - at > longest ? "..." : text.substr(at, end - at);
        at = end;
    }
    return shown;
}

void SendEmail(const std::string& mail, const std::string& subject, const std::string& text) {
    engine::Links::Get().Mail(mail, subject, text);
}

void OpenStore(const std::string& storeId) { engine::Links::Get().OpenMakerPage(storeId); }

void OpenApplicationStore(const std::string& link) { engine::Links::Get().OpenStorePage(link); }

void OpenRate(const RateData& rateData) { OpenApplicationStore(rateData.appId); }

bool IsApplicationInstalled(const std::string& urlscheme) {
    return !urlscheme.empty() && engine::Links::Get().CanOpen(urlscheme);
}

void OpenApplication(const std::string& urlscheme, const std::string& link) {
    if (!IsApplicationInstalled(urlscheme) || !engine::Links::Get().Open(urlscheme))
        OpenApplicationStore(link);
}

void OpenUrl(const std::string& urlscheme, const std::string& link) {
    // Unlike OpenApplication, this tries the scheme without asking CanOpen first.
    if (!urlscheme.empty() && !engine::Links::Get().Open(urlscheme))
        engine::Links::Get().Open(link);
}

std::string GetOSVersion() { return engine::Device::Get().Data().systemVersion; }

std::string GetBundleVersion() { return engine::Device::Get().Data().build; }

std::string GetLocaleRegion() {
    const std::string locale = engine::Device::Get().Data().locale;
    // Such a locale has no region, so the language stands for it: de gives DE.
    if (locale.size() == 2)
        return engine::ChangeCase(locale, engine::LetterCase::Upper);
    const std::size_t first = locale.find('_');
    if (first == locale.npos)
        return DefaultRegion;
    // Takes what is between the first two underscores, or the rest if there is only one:
    // en_US_POSIX and en_US both give US.
    return locale.substr(first + 1, locale.find('_', first + 1) - first - 1);
}

void RestartApplication() { engine::AppState::Get().Restart(); }

}  // namespace foundation::NativeUtils
