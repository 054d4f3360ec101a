#include "engine/widgets/Clipboard.h"

#include <SDL_clipboard.h>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/phone/Device.h"

namespace engine {

Clipboard& Clipboard::Get() { return App::Get().Single<Clipboard>(); }

void Clipboard::Copy(std::string text) {
    copied = std::move(text);
    SDL_SetClipboardText(copied.c_str());  // this fails without a window; then Text returns `copied`
}

std::string Clipboard::Text() const {
    std::string text;
    try {
        text = Device::Get().Clipboard();
    } catch (const Error&) {
        return {};  // the player didn't allow the game to read the clipboard
    }
    return text.empty() ? copied : text;
}

}  // namespace engine
