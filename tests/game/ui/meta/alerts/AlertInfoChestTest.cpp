#include "framework/uikit/Window.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/ui/meta/alerts/AlertInfoChest.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class AlertInfoChestTest : public framework::StartedGame {
protected:
    std::string Chances(int chest) {
        framework::Window::Open<AlertInfoChest>("store/ChestInfo").chestId = chest;
        stage.Advance(engine::Seconds(1));
        const std::string all = TextOf("Common/Amount") + " " + TextOf("Epic/Amount") + " " + TextOf("Legend/Amount");
        PressBack();
        return all;
    }
};

TEST_F(AlertInfoChestTest, ShowsTheChancesOfRareCardsForThisPlayer) {
    constexpr int wooden = 1;
    EXPECT_EQ(Chances(wooden), "100% 0% 0%") << "his league has no others yet";
    constexpr int crossbow = 112;
    RtsOffer::SetBought("crossbow", {{Reward::Cards, crossbow, 50}});
    EXPECT_EQ(Chances(wooden), "81% 18% 0%") << "it comes out of every chest now";
}

}  // namespace
}  // namespace game
