#include "engine/data/Records.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/clans/perks/PerksStorage.h"
#include "game/players/PerkProcessor.h"
#include "game/progress/Saves.h"
#include "tests/framework/clans/InClans.h"
#include "tests/framework/started/Published.h"

namespace framework {
namespace {

class PublishedNumbersTest : public InClans {
protected:
    void Publish(const char* file, const std::function<void(engine::Json& tree)>& change) {
        made.Change(file, change);
        made.Offer(services::LocalServices::Get());
        game::Saves::Get().Save();
        Wait(1);
        stage.Restart();
        WaitForMenu(stage);
        ASSERT_TRUE(Ended(Core().Validate()).Success());
        Wait(3);
    }

    const Published made;
};

TEST_F(PublishedNumbersTest, ABoughtStickerStaysWhenItIsNoLongerSold) {
    const auto stickers = [] { return Core().Modules.Get<StickersStorage>(); };
    ASSERT_TRUE(stage.Until([&] { return stickers()->GetStickerData("broken_castle"); }));
    stickers()->AddStickerToPlayer("broken_castle", false);
    Publish("config/clans.json", [](engine::Json& file) { file["sticker_pack_bundles_info"].erase(0); });
    ASSERT_TRUE(stage.Until([&] { return !stickers()->StickersDictionary().empty(); }));
    const auto isShown = [&](const char* id) {
        const StickerData* sticker = stickers()->GetStickerData(id);
        return sticker && stickers()->CheckStickerToShow(*sticker);
    };
    EXPECT_TRUE(isShown("broken_castle"));
    EXPECT_FALSE(isShown("attack")) << "nobody can buy the others any more";
}

TEST_F(PublishedNumbersTest, AClansSkillIsLimitedToThePublishedLevels) {
    Register(stage);
    Join(ClanRole::Administrator);
    auto home = *Service().clans.Find(id);
    home.points = 5;
    home.learned = engine::WriteRecord(std::vector<remote::GamePerk>{{0, 4}, {1, 5}});
    Service().clans.Put(home);
    Publish("config/config.json", [](engine::Json& file) {
        for (engine::Json& perk : file["collections"]["perk_model"])
            if (perk["name_perk"].get<std::string>().starts_with("clan_"))
                perk["perk_levels"].erase(4);
    });
    const auto& levels = game::PerkProcessor::Get().ClanPerks();
    EXPECT_EQ(levels[0]->GetLevel(), 4);
    EXPECT_EQ(levels[1]->GetLevel(), 4);
    auto& perks = *Core().Modules.Get<PerksStorage>();
    ASSERT_TRUE(Ended(perks.TryToValidateWithServer(true)).Success());
    EXPECT_FALSE(perks.CanSpendPerk(*perks.FindById(0), perks.ActivePerk(0), *Core().OwnClan()));
    EXPECT_FALSE(Ended(perks.LevelUpPerk(0)).Success());
    EXPECT_EQ(Service().clans.Find(id)->points, 5);
}

}  // namespace
}  // namespace framework
