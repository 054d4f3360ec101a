#pragma once

namespace engine {

// The parts of a frame, in their order.
enum class Phase {
    Input,  // clocks, answers from outside, touches
    Start,  // OnStart of new components
    Update,
    Paths,
    Tasks,
    Tweens,
    Skeletons,
    LateUpdate,  // first OnStart of what this frame created
    Layout,
    EndOfFrame,  // tasks that see final sizes
    Destruction,
    Drawing,
    SceneChanges,  // what replaces a scene is on the screen in the next frame
    Count
};

// Within a phase the engine does its own work before the game's calls.
enum class Rank { Engine, Game };

}  // namespace engine
