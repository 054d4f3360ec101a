/*
 * Opens links with the desktop's programs if the script doesn't refuse. Share and Mail both build
 * a mailto link and raise onLetter, while links to a store page raise onStorePage instead of
 * opening. Without a window, other links count as opened although nothing is started.
 */
#include "engine/phone/Links.h"

#include <SDL.h>
#include <nlohmann/json.hpp>

#include "engine/core/App.h"
#include "engine/phone/PhoneScript.h"
#include "engine/web/UrlEscape.h"

namespace engine {

namespace {

// Opens links with the desktop's programs, if the game has a window.
class DesktopLinks : public Links {
public:
    void Share(std::string title, std::string text) override {
        if (Agrees("links/share", {{"title", title}, {"text", text}}))
            Write("", title, text, text);
    }
    void Mail(std::string to, std::string subject, std::string text) override {
        if (Agrees("links/mail", {{"to", to}, {"subject", subject}, {"text", text}}))
            Write(to, subject, text, to);
    }
    bool CanOpen(std::string_view url) const override {
        return IsAllowed(url) && Agrees("links/canOpen", {{"url", url}});
    }
    // The order matters: a link with another scheme is refused before the script is asked, so it
    // isn't noted, and nothing is shown if the script refuses.
    bool Open(std::string url) override { return IsAllowed(url) && Agrees("links/open", {{"url", url}}) && Show(url); }
    void OpenStorePage(std::string appId) override {
        if (Agrees("links/store", {{"app", appId}}))
            Show("market://details?id=" + UrlEscape(appId));
    }
    void OpenMakerPage(std::string makerId) override {
        if (Agrees("links/maker", {{"maker", makerId}}))
            Show("market://dev?id=" + UrlEscape(makerId));
    }

private:
    // The comparison is exact, so a scheme in capitals isn't allowed.
    static bool IsAllowed(std::string_view url) {
        for (const std::string_view scheme : {"http://", "https://", "mailto:", "market://"})
            if (url.starts_with(scheme))
                return true;
        return false;
    }
    static bool Agrees(std::string_view operation, const Json& details) { return IsYes(AskPhone(operation, details)); }
    // A desktop doesn't tell whether it has a mail program, so onLetter is raised in any case.
    void Write(const std::string& to, const std::string& subject, const std::string& text, const std::string& toCopy) {
        // Escaping keeps an & in the text from starting another field of the link.
        Show("mailto:" + UrlEscape(to) + "?subject=" + UrlEscape(subject) + "&body=" + UrlEscape(text));
        onLetter.Raise(toCopy);
    }
    bool Show(const std::string& url) {
        if (url.starts_with("market://")) {
            onStorePage.Raise(url.substr(url.find('=') + 1));
            return true;
        }
        return !App::Get().Options().window || SDL_OpenURL(url.c_str()) == 0;
    }
};

}  // namespace

template <>
std::unique_ptr<Links> PhoneService<Links>::StandIn() {
    return std::make_unique<DesktopLinks>();
}

}  // namespace engine
