#pragma once

#include <cstddef>
#include <optional>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/touch/PointerHandlers.h"
#include "framework/alerts/AlertController.h"
#include "game/goods/OfferRewards.h"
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

// Shows a chest. With each tap, the next reward flies out of it. The player owns all rewards already.
class ChestOpening : public framework::AlertController, public engine::ClickHandler {
public:
    static framework::Window* Show(const OpenedChests& chests);  // null if the chests are empty
    static framework::Window* ShowOpened() { return Show(OfferRewards::Get().opened); }
    // Shows a card that the player has bought, without a chest. A count of 0 means that he has created the unit.
    static void ShowCard(const ModelSpawnMapObject& card, int count);

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void OnClick(engine::PointerEvent& event) override;  // a tap anywhere counts, not only on the button

    void ShowNextRewards();

private:
    void Fill(const OpenedChests& chests);

    static ChestCard::Reward LookOf(const ModelSpawnMapObject& card, int count, bool isNew);

    void Shine();
    void ShowAlone();
    void ComeIn();
    void FlyOut();
    void ShowNumberLeft();

    std::vector<ChestCard::Reward> chestRewardData;
    std::size_t showedRewardCount = 0;
    std::optional<ArenaChestCycle> chestType;  // empty when a card is shown without a chest
    bool chestOpened = false;
    engine::Asset<engine::Template> card;
    engine::Ref<engine::Object> rays, sparks, chestRewardsContainer, counter;
    engine::Ref<engine::UiRect> chestSpineContainer;
    engine::Ref<engine::Skeleton> chestSpine;
    engine::Ref<engine::Text> counterText, textOnButton;
    engine::Ref<engine::Button> continueButton;
};

}  // namespace game
