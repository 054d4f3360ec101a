#pragma once

namespace engine {
class Object;
}

namespace framework {

constexpr float fadeTime = 0.2f;  // seconds of real time, also while the game is paused

// An object with a CanvasGroup is switched on and fades in, or fades out and is switched off. The last call counts.
void Appear(engine::Object& object, float seconds = fadeTime);
void Disappear(engine::Object& object, float seconds = fadeTime);

}  // namespace framework
