#pragma once

namespace engine {
class Object;
}

namespace framework {

constexpr float fadeTime = 0.2f;  // in seconds of real time, because windows also fade while the game is paused

// Appear activates an object with a CanvasGroup and fades it in. Disappear fades it out and deactivates it. If both are
// called, the last call wins.
void Appear(engine::Object& object, float seconds = fadeTime);
void Disappear(engine::Object& object, float seconds = fadeTime);

}  // namespace framework
