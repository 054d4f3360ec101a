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

class PrefabLinks : public SingletonScriptableObject<PrefabLinks> {
public:
    void Describe(engine::Archive& archive) override;

    // The controller of each side of a battle: one for people, and one for computer players (AI). In a battle between
    // two devices, sides that are played on this device get a Sender, and those of the other device a Receiver.
    engine::Asset<engine::Template> MainPlayerControllerPrefab, PlayerControllerAIPrefab;
    engine::Asset<engine::Template> PlayerControllerSenderPrefab, PlayerControllerReceiverPrefab;
    engine::Asset<engine::Template> PlayerControllerAISender, PlayerControllerAIReceiver;

    // The view of a battle goal. The second one is for the race for gold.
    engine::Asset<engine::Template> MapTargetUI, MapTargetIronUI;

    engine::Asset<engine::SoundClip> BackMusic;
    engine::Asset<framework::PredefinedIconsContainer> ProfileIcons;
};

}  // namespace game
