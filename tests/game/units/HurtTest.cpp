/*
 * Checks what players see when units are hurt: the divisions and levels of health bars, and the
 * damage numbers that rise from a blow. The bars and numbers are either made from their real
 * templates or come with units spawned on a test battlefield, whose stage supplies the frames and
 * the time.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/map/Camera.h"
#include "engine/map/SpriteView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/units/HpMapObject.h"
#include "game/units/MapObject.h"
#include "game/units/PoolDamageText.h"
#include "game/units/UpgradeWorker.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class HurtTest : public testing::Test {
protected:
    // The loaded template is kept in the fixture, so it stays alive as long as the test uses the
    // object made from it.
    engine::Object& Make(const char* address) {
        templates.push_back(engine::Assets::Get().LoadNow<engine::Template>(address));
        return *engine::Instantiate(&templates.back()->Root());
    }

    Battlefield field;
    std::vector<engine::Asset<engine::Template>> templates;
};

TEST_F(HurtTest, HealthBarsAreDividedIntoEqualParts) {
    auto& bar = *Make("templates/marks/hpbar").Get<HpMapObject>();
    // The samples fit one part for each full 25 of health, at least 1 and at most 6: 149 gives 5,
    // and 1000 stays at 6.
    for (const auto& [hp, parts] : {std::pair{0.0f, 1}, {24.0f, 1}, {50.0f, 2}, {149.0f, 5}, {1000.0f, 6}}) {
        bar.CreateDividers(hp);
        EXPECT_EQ(bar.Parts(), parts) << hp;
    }
}

TEST_F(HurtTest, HealthBarsShowTheLevelOfUnitsAndTowers) {
    for (const auto& [record, learns] : {std::pair{"Fighter", true}, {"GunTower", true}, {"Castle", false}}) {
        for (const bool hasLearned : {false, true}) {
            // The upgrade comes before the spawn, so the new object must start with it: level 1
            // becomes 2, while the castle stays at 0.
            if (hasLearned)
                field.Side(1).UpgradeWorker()->UpgradeMultiLevels(1, *field.Find(record).GetUpgrade(), false);
            const MapObject& object = field.Spawn(1, record, {50, 25});
            field.stage.Frames(2);
            EXPECT_EQ(object.hpMapObject->Level(), learns ? 1 + hasLearned : 0) << record;
        }
    }
}

TEST_F(HurtTest, DamageNumbersAppearOnlyInView) {
    engine::Object& eye = *engine::NewObject("Camera");
    eye.tag = "MainCamera";
    eye.SetPosition({20, 25, -50});
    eye.Add<engine::Camera>();
    auto& numbers = *Make("templates/marks/damage").Get<PoolDamageText>();
    const auto shown = [&] {
        std::string shown;
        for (const engine::Object* child : numbers.Owner()->Children())
            if (child->IsActive())
                shown += child->Get<engine::Text>()->text + " ";
        return shown;
    };
    auto& near = *engine::NewObject("Near")->Add<MapObject>();
    auto& far = *engine::NewObject("Far")->Add<MapObject>();
    near.Owner()->SetPosition({20, 25});
    far.Owner()->SetPosition({80, 25});

    numbers.Show(near, 76.79998f, {});
    numbers.Show(far, 5, {});
    numbers.Show(near, 7.5f, {});
    // The target is gone before a frame has run, so its numbers must not need it any more.
    engine::DestroyNow(near.Owner());
    field.stage.Frames();
    EXPECT_EQ(shown(), "-76.8 -7.5 ") << "two blows at once, also when they were the last";
    field.stage.Advance(engine::Seconds(0.8f));
    EXPECT_EQ(shown(), "");
    // The blow falls out of view, but the camera gets there before the next frame. So the view
    // counts when the frame runs, not when Show is called.
    numbers.Show(far, 5, {});
    eye.SetPosition({80, 25, -50});
    field.stage.Frames();
    EXPECT_EQ(shown(), "-5 ");
}

}  // namespace
}  // namespace game
