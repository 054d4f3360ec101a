#include "framework/clans/Warehouse.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class ResourcesTest : public InClans {
public:
    void SetUp() override {
        InClans::SetUp();
        Join(ClanRole::Member);
        OpenClans();
    }
    static Warehouse& Store() { return *Core().Modules.Get<Warehouse>(); }
    void Receive(int gifts, std::int64_t resource) {
        const std::string wish = std::to_string(
            Service()
                .chat.lines.Where("clan_id = ? and player_id = ? order by id desc", id, Core().PlayerId())
                .at(0)
                .item.id);
        for (const services::Player& friendly : MembersOf("role > 0"))
            if (friendly.id != Core().PlayerId() && gifts-- > 0)
                Service().warehouse.Give(
                    {.playerId = friendly.id, .requestId = wish, .resourceId = resource, .value = 20});
    }
};

TEST_F(ResourcesTest, OneTouchAsksAndARefusalIsSeen) {
    Pages().ShowResourceRequests();
    Wait();
    Keep("ask");
    EXPECT_EQ(TextOf("ResourceRow/Title"), "Gold");
    Tap("ResourceRow/End/Button[0]");
    Wait();
    EXPECT_EQ(Store().RequestsCount(), 1);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat") << "where his friends see it";
    Pages().ShowResourceRequests();
    Wait();
    Tap("ResourceRow[0]");
    Wait();
    Keep("ask_refused");
    EXPECT_EQ(Store().RequestsCount(), 1) << "not again so soon";
    EXPECT_THROW(Tap("ResourceRow[1]"), std::exception) << "so nothing can be touched";
    EXPECT_EQ(TextOf("TopStrip/Title"), "Ask the clan");
}

TEST_F(ResourcesTest, AllGiftsFlyIntoTheStore) {
    ASSERT_TRUE(Ended(Store().RequestResource(-1, 200)).Success());
    Receive(9, -1);
    const double before = Core().Game().GetCurrentAmountOfResources(-1);
    Pages().ShowResourceTake();
    Wait();
    Keep("take");
    const std::size_t gifts = Store().IncomingDonations().size();
    ASSERT_GT(gifts, 3u);
    EXPECT_EQ(TextOf("DonationRow/Open/Amount"), "+20");
    Tap("Take/Active");
    Keep("take_flying");
    EXPECT_EQ(Core().Game().GetCurrentAmountOfResources(-1), before + 20.0 * static_cast<double>(gifts));
    Wait(8);
    EXPECT_EQ(TextOf("TopStrip/Title"), "Clan chat") << "it closes by itself";
}

}  // namespace
}  // namespace framework
