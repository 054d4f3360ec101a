#pragma once

#include <cstddef>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "game/ui/meta/chests/ChestCard.h"

namespace engine {
class Button;
class Skeleton;
class Template;
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class Window;
}

namespace game {
class ModelSpawnMapObject;

// A chest comes in, and each tap lets the next reward fly out of it. The player has all of them already.
class ChestOpening : public engine::Component, public engine::ClickHandler {
public:
    // The last chest that OfferRewards has opened; none when nothing was in it.
    static framework::Window* Show();
    // A card that he has bought comes by itself. Without a count, it was created.
    static void ShowCard(const ModelSpawnMapObject& card, int count);

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void OnClick(engine::PointerEvent& event) override;  // anywhere, not only on the button

    void ShowNextRewards();

private:
    static std::vector<ChestCard::Reward> LastRewards();

    static ChestCard::Reward LookOf(const ModelSpawnMapObject& card, int count, bool isNew);

    void Shine();
    void ShowAlone();
    void ComeIn();
    void FlyOut();
    void ShowLeft();  // how many are still in it

    std::vector<ChestCard::Reward> chestRewardData;
    std::size_t showedRewardCount = 0;
    bool hasChest = true;
    bool chestOpened = false;  // its lid goes up, or is up
    engine::Asset<engine::Template> card;
    engine::Ref<engine::Object> rays, sparks, chestRewardsContainer, counter;
    engine::Ref<engine::UiRect> chestSpineContainer;
    engine::Ref<engine::Skeleton> chestSpine;
    engine::Ref<engine::Text> counterText, textOnButton;
    engine::Ref<engine::Button> continueButton;
};

}  // namespace game
