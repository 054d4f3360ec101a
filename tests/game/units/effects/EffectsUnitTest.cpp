/*
 * Builds a unit from a JSON template in which two children each carry a PlayParticle, then takes
 * EffectsUnit through playing, pausing and stopping. Two observers watch it: told gathers the play
 * and stop events in order, and seen() reads which child particles are really playing. One unit
 * serves the whole sequence, so each expectation rests on the calls before it.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/common/Classes.h"
#include "game/common/PlayParticle.h"
#include "game/units/effects/Classes.h"
#include "game/units/effects/EffectsUnit.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

TEST(EffectsUnitTest, ShowsALastingEffectUntilItEnds) {
    using enum EffectName;
    engine::Stage stage;
    RegisterCommon();
    RegisterEffects();
    const auto unit = engine::Template::Read(engine::Json::parse(R"({
        "name": "Unit",
        "components": [{"type": "EffectsUnit", "fireUnitEffect": "Fire", "stunUnitEffect": "Stars"}],
        "children": [{"name": "Fire", "components": [{"type": "PlayParticle"}]},
                     {"name": "Stars", "components": [{"type": "PlayParticle"}]}]
    })"),
                                             "the test");
    auto& effects = *engine::Instantiate(&unit->Root())->Get<EffectsUnit>();
    std::string told;
    const auto played = effects.onPlayEffect.Subscribe([&](auto, bool isLasting) { told += isLasting ? "+" : "."; });
    const auto stopped = effects.onStopCurrent.Subscribe([&] { told += "-"; });
    const auto seen = [&] {
        std::string seen;
        for (const engine::Object* child : effects.Owner()->Children())
            if (child->Get<PlayParticle>()->IsPlaying())
                seen += child->name;
        return seen;
    };

    effects.PlayEffect(Fire, true, true);
    effects.PlayEffect(Stun, true, false);
    effects.PlayEffect(Shield, true, true);  // this unit has no picture for the shield
    EXPECT_EQ(seen(), "FireStars");
    effects.PauseCurrent(true, true);
    EXPECT_EQ(seen(), "");
    effects.PauseCurrent(false, true);
    EXPECT_EQ(seen(), "FireStars");
    effects.StopCurrent(true);
    EXPECT_EQ(seen(), "Fire") << "the last one ends first";
    // Just Fire is left for these two calls. With the call above that makes three stops, and told
    // has room for two minuses, so a stop that ends nothing must stay silent.
    effects.StopCurrent(false);
    effects.StopCurrent(true);
    EXPECT_EQ(seen(), "");
    effects.PlayEffect(Fire, false, true);
    effects.StopCurrent(false);
    EXPECT_EQ(seen(), "Fire") << "this one was not to last, and ends by itself";
    // The plays of Fire and Stun give the pluses and Shield gives nothing. The dot comes last, so
    // stopping the Fire that does not last adds no minus.
    EXPECT_EQ(told, "++--.");
}

}  // namespace
}  // namespace game
