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

// Templates and other assets that every battle needs, from content/records/PrefabLinks.json.
class PrefabLinks : public SingletonScriptableObject<PrefabLinks> {
public:
    void Describe(engine::Archive& archive) override;

    // Controllers for a side of the battle: for the player and for a computer player. In a network battle there are
    // variants that send to the other device or receive from it.
    engine::Asset<engine::Template> MainPlayerControllerPrefab, PlayerControllerAIPrefab;
    engine::Asset<engine::Template> PlayerControllerSenderPrefab, PlayerControllerReceiverPrefab;
    engine::Asset<engine::Template> PlayerControllerAISender, PlayerControllerAIReceiver;

    // The view of a battle goal. The second one is for the race for gold.
    engine::Asset<engine::Template> MapTargetUI, MapTargetIronUI;

    engine::Asset<engine::SoundClip> BackMusic;
    engine::Asset<framework::PredefinedIconsContainer> ProfileIcons;  // pictures that players can choose
};

}  // namespace game
