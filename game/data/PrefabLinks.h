#pragma once

#include "engine/base/Archive.h"
#include "game/common/SingletonScriptableObject.h"

namespace engine {
class SoundClip;
class Template;
}  // namespace engine

namespace framework {
class PredefinedIconsContainer;
}

namespace game {

// What every battle needs: content/records/PrefabLinks.json.
class PrefabLinks : public SingletonScriptableObject<PrefabLinks> {
public:
    void Describe(engine::Archive& archive) override;

    // Who leads a side: the player, a computer; and in a match between two devices, who sends to and hears from the
    // other one.
    engine::Asset<engine::Template> MainPlayerControllerPrefab, PlayerControllerAIPrefab;
    engine::Asset<engine::Template> PlayerControllerSenderPrefab, PlayerControllerReceiverPrefab;
    engine::Asset<engine::Template> PlayerControllerAISender, PlayerControllerAIReceiver;

    // What a win target looks like on the screen; the second for the race for gold.
    engine::Asset<engine::Template> MapTargetUI, MapTargetIronUI;

    engine::Asset<engine::SoundClip> BackMusic;
    engine::Asset<framework::PredefinedIconsContainer> ProfileIcons;  // the faces of players
};

}  // namespace game
