#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <random>
#include <string>

#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/places/PlaceForCave.h"
#include "game/units/UpgradeWorker.h"
#include "tests/game/players/net/TwoDevices.h"
#include "tools/program/Duelist.h"

namespace game {
namespace {

int FromEnvironment(const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : otherwise;
}

// Whole duels over a bad connection: messages arrive late or get lost, sometimes nothing passes for seconds, or one of
// the phones stands still. In the environment, DUELS sets how many are played, SEED the first one's seed, and LENGTH
// their longest time in seconds.
class BadLineTest : public TwoDevices, public testing::WithParamInterface<int> {
protected:
    struct Sight {
        std::map<std::pair<int, int>, std::string> objects;  // names by owner and number
        std::vector<std::int64_t> gold;  // what each player has brought home, and what is left in each site
    };
    static Sight Look(Device& device) {
        Sight sight;
        for (const auto& [id, object] : device.Objects())
            sight.objects[id] = object->Owner()->name;
        for (const auto& player : BattleManager::Players())
            sight.gold.push_back(player->PlayerController->PlayerCraftGold);
        for (const auto* site : BattleManager::ThisPlayerController()->FindObjectsInPreSpawned<PlaceForCave>())
            sight.gold.push_back(site->CurrentCapacity());
        return sight;
    }

    float Dice(float from, float to) { return std::uniform_real_distribution(from, to)(dice); }

    void DealCards() {
        const std::vector<int> all{101, 102, 103, 104, 111, 112, 113, 121, 122, 123, 131, 132, 133, 141, 142};
        for (Device* device : {&here, &there}) {
            device->In();
            std::vector<int> deck;
            std::ranges::sample(all, std::back_inserter(deck), 4, dice);
            for (const int card : deck)
                P::Get().MenuUpgradeWorker->UpgradeToLevel(
                    8, *MainGameData::Get().FindUnitOrBuildingModelById(card)->GetUpgrade(), false);
            Saves::Get().PutArray("slots_units0", deck);
            Saves::Get().PutArray("slots_towers0", {201, 202});
        }
    }

    void Pass() {
        if (time >= troubleEnds && standsStill)  // a device that stood still makes up for it with one long frame
            std::exchange(standsStill, nullptr)->stage.app->Frame(static_cast<float>(troubleEnds - troubleBegan));
        if (time >= nextTrouble) {
            troubleBegan = time;
            troubleEnds = time + Dice(1, 7.5f);
            nextTrouble = troubleEnds + Dice(15, 40);
            standsStill = std::array<Device*, 3>{nullptr, &here, &there}[dice() % 3];
        }
        const bool isTrouble = time < troubleEnds;
        constexpr double saidAgain = 0.2;  // seconds until a lost message is sent again
        server.delay = isTrouble && !standsStill
                           ? troubleEnds - time
                           : (late + Dice(-0.2f, 0.2f) * late) / 2 + (dice() % 50 == 0) * saidAgain;
        time += 1 / 60.0;
        for (Device* device : {&here, &there})
            if (!isTrouble || device != standsStill)
                device->stage.Frames();
    }

    // Compares what both devices show. A difference may last for a second, because messages need time. After a trouble,
    // both devices have 3 seconds to agree.
    void Compare() {
        constexpr double news = 1, afterTrouble = 3;
        seen.emplace_back(Look(here), Look(there));
        if (seen.size() > 10)
            seen.pop_front();
        const auto& [one, other] = seen.back();
        std::map<std::string, double> now;
        const auto tell = [&](const std::string& what) {
            const auto known = differs.find(what);
            const double since = now[what] = known == differs.end() ? time : known->second;
            if (time - std::max(since, troubleEnds + afterTrouble - news) > news)
                faults.try_emplace(what, time - begin);
        };
        const auto alone = [&](const Sight& sight, const Sight& without, const char* where) {
            for (const auto& [id, name] : sight.objects)
                if (!without.objects.contains(id))
                    tell(name + " " + std::to_string(id.first) + "/" + std::to_string(id.second) + " only " + where);
        };
        alone(one, other, "here");
        alone(other, one, "there");
        for (std::size_t i = 0; i < one.gold.size(); ++i)
            if (std::ranges::none_of(seen, [&](const auto& both) {
                    return both.first.gold[i] == other.gold[i] || both.second.gold[i] == one.gold[i];
                }))
                tell("gold " + std::to_string(i));
        differs = std::move(now);
    }

    void Duel(float longest) {
        DealCards();
        const auto& arenas = P::Get().castlesConfig->Arenas;
        server.delay = 0;
        ASSERT_NO_FATAL_FAILURE(Launch(CastleConfigType::Arena, arenas[dice() % arenas.size()]));
        const auto isOn = [this] {
            return here.State() == BattleState::Running && there.State() == BattleState::Running;
        };
        ASSERT_TRUE(Until(isOn));
        for (Device* device : {&here, &there}) {
            device->In();
            device->stage.app->Start(tools::Duelist::Play());
        }
        late = Dice(0.05f, 0.4f);
        troubleEnds = 0;
        nextTrouble = time + Dice(10, 30);
        seen.clear();
        differs.clear();
        faults.clear();
        begin = time;
        while (time < begin + longest && isOn()) {
            for (int i = 0; i < 6; ++i)
                Pass();
            if (isOn())
                Compare();
        }
        const int lasted = static_cast<int>(time - begin);
        nextTrouble = time + 100;
        if (isOn())
            here.Player(here.Me()).FirstCastle()->DecrementHp(1e6f, false);
        const auto isOver = [this] {
            return here.State() == BattleState::Ended && there.State() == BattleState::Ended;
        };
        for (const double end = time + 15; time < end && !isOver();)
            Pass();
        EXPECT_TRUE(isOver());
        const std::pair results(here.Result(), there.Result());
        EXPECT_TRUE(results == std::pair(GameOverState::Win, GameOverState::Lose) ||
                    results == std::pair(GameOverState::Lose, GameOverState::Win) ||
                    results == std::pair(GameOverState::Tie, GameOverState::Tie));
        std::string all;
        for (const auto& [what, when] : faults)
            all += "\n    after " + std::to_string(static_cast<int>(when)) + " s: " + what;
        EXPECT_EQ(all, "");
        std::printf("duel %d: %d s, news takes %.0f ms%s\n", GetParam(), lasted, late * 1000, all.c_str());
        std::fflush(stdout);
        here.stage.TakeErrors();
        there.stage.TakeErrors();
    }

    std::mt19937 dice{static_cast<unsigned>(GetParam())};
    float late = 0;  // seconds that a message needs from one device to the other
    double begin = 0, nextTrouble = 0, troubleBegan = 0, troubleEnds = 0;
    Device* standsStill = nullptr;  // the device that stands still in this trouble; null: no messages pass instead
    std::deque<std::pair<Sight, Sight>> seen;
    std::map<std::string, double> differs;  // for each difference that the devices show now, the time at which it began
    std::map<std::string, double> faults;   // when each fault was found, in seconds after the beginning
};

TEST_P(BadLineTest, BothDevicesShowTheSameBattle) { Duel(static_cast<float>(FromEnvironment("LENGTH", 60))); }

INSTANTIATE_TEST_SUITE_P(Duels, BadLineTest,
                         testing::Range(FromEnvironment("SEED", 1),
                                        FromEnvironment("SEED", 1) + FromEnvironment("DUELS", 1)));

}  // namespace
}  // namespace game
