#pragma once

namespace engine {

// In the order in which they run in a frame.
enum class Phase {
    Input,  // answers from outside, touches
    Start,  // OnStart of new components
    Update,
    Paths,
    Tasks,
    Tweens,
    Skeletons,
    LateUpdate,  // begins with OnStart of components that were created in this frame
    Layout,
    EndOfFrame,  // tasks that need the sizes after the layout
    Destruction,
    Drawing,
    SceneChanges,  // a new scene is drawn from the next frame on
    Count
};

// Within a phase the engine does its own work before the game's calls.
enum class Rank { Engine, Game };

}  // namespace engine
