/*
 * Simulates players over several days to prove that published changes of the game's numbers cost
 * them nothing. Nights plays a day at random, saves, notes what the player has, publishes one of
 * the odd editions and restarts the game some hours later. Possessions is the snapshot taken
 * before and after, and Goods holds the amounts that must at least be there. Rewards that should
 * have been paid overnight are added to the old snapshot before the two are compared. All choices
 * come from seeded dice, so a failure can be repeated from the seed in its trace.
 */
#include <map>
#include <vector>

#include "engine/phone/PhoneScript.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/arena/SeasonPass.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/PerkProcessor.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/game/nights/OddNumbers.h"

namespace game {
namespace {

using engine::Seconds;
using framework::QuestPtr;

constexpr int day = 24 * 3600;

struct Goods {
    // Rewards of other kinds are passed over, so nothing is demanded for them later.
    void Add(const std::vector<Reward>& rewards) {
        for (const Reward& reward : rewards)
            if (reward.kind == Reward::Gold)
                gold += reward.count;
            else if (reward.kind == Reward::Crystals)
                crystals += reward.count;
            else if (reward.kind == Reward::Cards)
                cards[reward.id] += reward.count;
    }
    // Compares no exact amounts, because chests may bring more.
    void ExpectAtLeast(const Goods& least, const std::string& when) const {
        EXPECT_GE(gold, least.gold) << when;
        EXPECT_GE(crystals, least.crystals) << when;
        // Cards are looked up in the running game and not in this object's own map, so this must
        // be called while the game is still in the state to be judged.
        for (const auto& [id, count] : least.cards)
            EXPECT_GE(UnitsCards::GetUnitCard(id), count) << when << ", card " << id;
    }

    std::int64_t gold = 0, crystals = 0;
    std::map<int, std::int64_t> cards;
};

// All that a player could lose overnight, including rewards that are earned but not yet taken.
struct Possessions {
    Goods goods;
    std::map<std::string, std::vector<Reward>> quests;
    std::vector<Reward> pass;
    int passLevel = 0;
    bool isGolden = false;
    std::vector<int> perks;

    static Possessions Now() {
        Possessions now;
        now.goods.gold = MetaMoneyController::Get().DirectValue().ToLong();
        now.goods.crystals = CrystalController::Get().DirectValue().ToLong();
        for (const auto& model : MainGameData::Get().unitsModel())
            if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(model.get()))
                now.goods.cards[card->idObject] = UnitsCards::GetUnitCard(card->idObject);
        for (const auto& block : framework::QNGC::Feature<framework::QuestsFeature>()->QuestsBlocks())
            for (const QuestPtr& quest : block->ActiveQuests())
                if (quest->QuestRewardStatus() == framework::QuestRewardStatus::CanTake)
                    now.quests[quest->Id()] = QuestsManager::RewardsOf(quest->Config().rewards);
        if (const framework::BattlePassInstance* pass = SeasonPass::Running()) {
            now.passLevel = pass->Level();
            now.isGolden = pass->Purchased();
            // Stops below the current level: at level 4 it looks at 1, 2 and 3, each with its free
            // and its paid reward.
            for (int level = 1; level < pass->Level(); ++level)
                for (const bool isPaid : {false, true})
                    if (pass->CheckCanTakeReward({isPaid, level}))
                        if (const auto reward = pass->RewardOf({isPaid, level}))
                            for (const Reward& one :
                                 SeasonPass::RewardsOf({reward->Type, reward->UnitId, reward->Count}))
                                now.pass.push_back(one);
        }
        // Reads the levels from the saves and not from the perks themselves, so an upgrade that
        // wasn't stored would show up as missing.
        for (const auto& perk : PerkProcessor::Get().PerkList())
            now.perks.push_back(Saves::Get().GetInt(std::string(perk->NamePerk()) + "_level"));
        return now;
    }
};

// A player who plays for a while each day and leaves some rewards for later. Each night, somebody publishes numbers
// that are strange but valid.
class Nights {
public:
    // Keeps only a reference to the editions, so the caller's list must outlive this object.
    Nights(std::uint32_t seed, const std::vector<std::unique_ptr<OddNumbers>>& published)
        : dice(seed), published(published), stage({.scene = "Start", .seed = seed}) {
        framework::StartedGame::WaitForMenu(stage);
        Saves::Get().PutInt("tutorial_arena_number", 99);
    }
    // The order within a day matters: the game is saved before the snapshot, so that it holds
    // nothing a restart may drop, and the edition is offered before the restart that loads it. The
    // 5 seconds after the menu appears leave time for overdue rewards to arrive before Compare.
    // Days end at the first failure, since later ones would only repeat its effects.
    void Live(int days) {
        for (int number = 1; number <= days && !testing::Test::HasFailure(); ++number) {
            const std::string when = "day " + std::to_string(number);
            Play();
            Saves::Get().Save();
            stage.Advance(Seconds(2));
            const Possessions before = Possessions::Now();
            // Range leaves out its upper bound, so the size of the list can be passed as it is.
            const auto tonight = static_cast<std::size_t>(dice.Range(0, static_cast<int>(published.size())));
            published[tonight]->Offer(services::LocalServices::Get());
            // A night lasts from 6 hours up to a day, so quests and delayed payments run out at
            // varying times.
            stage.Restart(Seconds(static_cast<float>(dice.Range(day / 4, day))));
            framework::StartedGame::WaitForMenu(stage);
            stage.Advance(Seconds(5));
            Compare(before, when);
            for (const std::string& error : stage.TakeErrors())
                ADD_FAILURE() << when << ": " << error;
        }
    }

private:
    void Play() {
        MetaMoneyController::Get().Add(dice.Range(0, 500));
        SeasonPass::AddPoints(dice.Range(0, 300));
        auto& quests = *framework::QNGC::Feature<framework::QuestsFeature>();
        // Loops over copies, so that updating a quest or taking its reward may change the lists
        // meanwhile.
        for (const auto& block : std::vector(quests.QuestsBlocks()))
            for (const QuestPtr& quest : std::vector(block->ActiveQuests())) {
                // One quest in four is finished and, by a separate throw, one in four of those
                // that can be taken is taken. The rest stay open for the night, which is the case
                // that Compare is after.
                if (dice.Range(0, 4) == 0)
                    quests.UpdateQuest(quest->Id(), static_cast<std::int64_t>(quest->MaxProgressValue()));
                if (dice.Range(0, 4) == 0 && quest->QuestRewardStatus() == framework::QuestRewardStatus::CanTake)
                    quests.TakeReward(*quest);
            }
        const auto& perks = PerkProcessor::Get().PerkList();
        IPerk& perk = *perks[static_cast<std::size_t>(dice.Range(0, static_cast<int>(perks.size())))];
        if (perk.TryUpgradePerk())
            PerkProcessor::SavePerk(perk);
        if (dice.Range(0, 3) == 0)
            Buy();
    }

    void Buy() {
        // The first factor is 0 or 1 and the second 1 to 3, so half of the purchases are paid at
        // once and the others after one, two or three days.
        const int delay = dice.Range(0, 2) * dice.Range(1, 4) * day;
        std::string product, info;
        std::vector<Reward> shown;
        const auto& offers = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
        const framework::BattlePassInstance* pass = SeasonPass::Running();
        const int kind = dice.Range(0, 3);
        if (kind == 0) {
            // Picks a pack in one pass: the first that is on sale is taken, and each later one
            // replaces it with a chance of one half. Of three packs, the last is chosen in half of
            // the cases and the others in a quarter each.
            for (const StoreItem& pack : P::Get().config->Collections.StoreItems)
                if (const ShopItemsModel* sold = P::Get().config->FindShopItem(pack.IdShopItem))
                    if (product.empty() || dice.Range(0, 2)) {
                        product = sold->Iap;
                        shown = {{Reward::Crystals, 0, pack.Value}};
                    }
        } else if (kind == 1 && !offers.Offers().empty()) {
            const framework::Offer& offer =
                *offers.Offers()[static_cast<std::size_t>(dice.Range(0, static_cast<int>(offers.Offers().size())))];
            const framework::OfferItem& item = offer.Items().front();
            const auto sold = offers.FindShopItemByName(item.ShopItemName);
            if (const auto* reward = dynamic_cast<const RtsOfferReward*>(item.Reward.get()); sold && reward) {
                product = sold->IapName;
                info = offer.Id;
                shown = reward->Rewards;
            }
        } else if (kind == 2 && pass && !pass->Purchased()) {
            // Leaves shown empty, so the check after buying only asks that nothing was lost.
            // Whether the pass stays golden is tested in Compare.
            if (const framework::ZELKShopItem* sold = SeasonPass::ProductOf(pass->Id()))
                product = sold->IapName;
        }
        // Nothing suitable was found, or this player has bought it before. Purchases that still
        // wait for payment count too.
        if (product.empty() || std::ranges::count(bought, product) > 0)
            return;
        bought.push_back(product);
        if (delay > 0)
            engine::PhoneScript().Next("billing/buy", {{"after", delay}});
        const Possessions before = Possessions::Now();
        ShopUtil::Get().BuyProduct(product, {}, {}, info);
        stage.Advance(Seconds(20));
        // The 20 seconds above have already passed, so the noted time lies a little after the real
        // one. Compare therefore never expects the goods too early.
        if (delay > 0)
            return due.push_back({stage.utc + delay, shown});
        Goods least = before.goods;
        least.Add(shown);
        Possessions::Now().goods.ExpectAtLeast(least, product);
    }

    // Starts from what the player had and adds what the night owed him; the result is the least he
    // must have now.
    void Compare(const Possessions& before, const std::string& when) {
        const Possessions now = Possessions::Now();
        Goods least = before.goods;
        for (const auto& [id, rewards] : before.quests)
            if (!now.quests.contains(id) || Amounts(now.quests.at(id)) != Amounts(rewards))
                // The quest's time ran out, so its reward was paid. The next set of quests may contain the same quest
                // again.
                least.Add(rewards);
        // A lower level means that a new season began, or that none runs, so the rewards left in
        // the old one must have been paid. At an equal level a golden pass must still be golden.
        if (now.passLevel < before.passLevel)
            least.Add(before.pass);
        else if (now.passLevel == before.passLevel)
            EXPECT_GE(now.isGolden, before.isGolden) << when;
        // The predicate also adds the goods to least, and removing the entry makes sure that a
        // payment is expected only once. Payments that aren't due yet stay for a later night.
        std::erase_if(due, [&](const Due& one) {
            const bool isPaid = one.time < stage.utc;
            if (isPaid)
                least.Add(one.shown);
            return isPaid;
        });
        now.goods.ExpectAtLeast(least, when);
        // Skills are matched by position, so the list of perks must keep its order across a
        // restart.
        for (std::size_t i = 0; i < before.perks.size(); ++i)
            EXPECT_GE(now.perks[i], before.perks[i]) << when << ", skill " << i;
    }
    // Keeps only the counts, in their order; kind and id aren't compared.
    static std::vector<std::int64_t> Amounts(const std::vector<Reward>& rewards) {
        std::vector<std::int64_t> amounts;
        for (const Reward& reward : rewards)
            amounts.push_back(reward.count);
        return amounts;
    }

    // A purchase whose payment comes later: when it must have arrived, and what the player was
    // promised.
    struct Due {
        double time = 0;
        std::vector<Reward> shown;
    };

    engine::Random dice;
    const std::vector<std::unique_ptr<OddNumbers>>& published;
    std::vector<std::string> bought;
    std::vector<Due> due;
    engine::Stage stage;
};

// Every run is the same, unless --gtest_shuffle is given. PLAYERS=300 DAYS=30 in the environment plays a long round.
TEST(NightsTest, PurchasesAndProgressSurvivePublishedChanges) {
    app::RegisterClasses();
    // Text that isn't a number counts as 0, as atoi has it, so PLAYERS=x would play nobody.
    const auto number = [](const char* name, int otherwise) {
        const char* given = std::getenv(name);
        return given ? std::atoi(given) : otherwise;
    };
    const int players = number("PLAYERS", 2), days = number("DAYS", 5), editions = number("EDITIONS", 3);
    // random_seed() is 0 without shuffling, so the seed is then 1 and the players get 1000, 1001
    // and so on.
    const auto seed = static_cast<std::uint32_t>(1 + testing::UnitTest::GetInstance()->random_seed());
    engine::Random dice(seed);
    // Made once and shared by all players, who differ in what they do and in which edition they
    // meet on which night.
    std::vector<std::unique_ptr<OddNumbers>> published;
    for (int i = 0; i < editions; ++i)
        published.push_back(std::make_unique<OddNumbers>(dice));
    for (int player = 0; player < players && !HasFailure(); ++player) {
        SCOPED_TRACE("seed " + std::to_string(seed) + ", player " + std::to_string(player));
        Nights(seed * 1'000 + static_cast<std::uint32_t>(player), published).Live(days);
    }
}

}  // namespace
}  // namespace game
