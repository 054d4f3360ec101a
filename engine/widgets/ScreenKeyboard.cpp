/*
 * Keeps which keyboard the edited field wants, starts and stops SDL's text input to match where a
 * keyboard is supported, and once a frame raises the keyboard's share of the screen height if it
 * changed.
 */
#include "engine/widgets/ScreenKeyboard.h"

#include <SDL.h>
#include <algorithm>

#include "engine/core/App.h"
#include "engine/screen/Screen.h"

namespace engine {

ScreenKeyboard& ScreenKeyboard::Get() { return App::Get().Single<ScreenKeyboard>(); }

ScreenKeyboard::ScreenKeyboard() {
    everyFrame = App::Get().Every(
        Phase::Input, [this] { Report(); }, Rank::Engine);
}

void ScreenKeyboard::Open(Manner manner) {
    wanted = manner;
    if (supported && SDL_WasInit(SDL_INIT_VIDEO))
        SDL_StartTextInput();
}

void ScreenKeyboard::Close() {
    wanted.reset();
    if (supported && SDL_WasInit(SDL_INIT_VIDEO))
        SDL_StopTextInput();
}

void ScreenKeyboard::Report() {
    // A hidden keyboard counts as 0, whatever height it last had.
    const float ratio = visible ? height / static_cast<float>(std::max(Screen::Get().height, 1)) : 0;
    if (ratio == reported)
        return;
    reported = ratio;
    onHeightRatio.Raise(ratio);
}

}  // namespace engine
