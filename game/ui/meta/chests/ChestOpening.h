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

// A chest comes in, and each tap lets the next reward fly out of it. The player has all of them already. Chests that he
// opens himself come at once, those that are given to him as an alert.
class ChestOpening : public framework::AlertController, public engine::ClickHandler {
public:
    static framework::Window* Show(const OpenedChests& chests);                          // none: nothing is in them
    static framework::Window* ShowOpened() { return Show(OfferRewards::Get().opened); }  // he has just opened it
    // A card that he has bought comes by itself. Without a count, it was created.
    static void ShowCard(const ModelSpawnMapObject& card, int count);

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void OnClick(engine::PointerEvent& event) override;  // anywhere, not only on the button

    void ShowNextRewards();

private:
    void Fill(const OpenedChests& chests);

    static ChestCard::Reward LookOf(const ModelSpawnMapObject& card, int count, bool isNew);

    void Shine();
    void ShowAlone();
    void ComeIn();
    void FlyOut();
    void ShowLeft();  // how many are still in it

    std::vector<ChestCard::Reward> chestRewardData;
    std::size_t showedRewardCount = 0;
    std::optional<ArenaChestCycle> chestType;  // none: a card comes by itself
    bool chestOpened = false;                  // its lid goes up, or is up
    engine::Asset<engine::Template> card;
    engine::Ref<engine::Object> rays, sparks, chestRewardsContainer, counter;
    engine::Ref<engine::UiRect> chestSpineContainer;
    engine::Ref<engine::Skeleton> chestSpine;
    engine::Ref<engine::Text> counterText, textOnButton;
    engine::Ref<engine::Button> continueButton;
};

}  // namespace game
