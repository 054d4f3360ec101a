/*
 * Shows templates and scenes alone in a started game, first as they are and then with random
 * mistakes, and demands only that the game survives. Spoil changes the JSON, and ShowAlone reads
 * it, runs it for a few frames and drops the errors. Each broken scene depends only on its number
 * and the content, so a crash can be repeated.
 */
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using namespace engine;

namespace fs = std::filesystem;

// Lists the tree itself first, then all values below it. The list grows during the walk, so it is
// walked by index. Changing the tree can make the pointers invalid, which is why Spoil collects
// them anew.
std::vector<Json*> AllIn(Json& tree) {
    std::vector<Json*> all{&tree};
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i]->is_structured())
            for (Json& item : *all[i])
                all.push_back(&item);
    return all;
}

// Changes a random part of the tree, with mistakes that a person could make in an editor.
void Spoil(Json& tree, std::minstd_rand& dice) {
    const std::vector<Json*> all = AllIn(tree);
    Json &one = *all[dice() % all.size()], &other = *all[dice() % all.size()];
    // The last branch gets two of the five numbers, 3 and 4. A choice that doesn't fit the value,
    // such as erasing from a number, changes nothing.
    switch (dice() % 5) {
        case 0:
            if (one.is_structured() && !one.empty())
                one.erase(std::next(one.begin(), static_cast<int>(dice() % one.size())));
            break;
        case 1:
            // `other` may lie inside `one`, so it is copied before the old value goes.
            one = Json(other);
            break;
        case 2:
            if (one.is_array() && !one.empty())
                one.push_back(Json(one[dice() % one.size()]));
            break;
        default:
            // The list has 14 values, and the divisor must change with it.
            one = Json::array({0, 1, -1, 2'147'483'647, -2'147'483'648LL, 1e30, -1e30, 1e-30, true, "", "Button",
                               nullptr, Json::array(), Json::object()})[dice() % 14];
    }
}

std::vector<fs::path> AllIn(const char* folder) {
    std::vector<fs::path> all;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".json")
            all.push_back(entry.path());
    // The order of a directory is unspecified. Sorting lets the same dice pick the same file.
    std::ranges::sort(all);
    return all;
}

// An exception or an error is a proper answer to broken data, so both are dropped here.
void ShowAlone(engine::Stage& stage, const Json& tree, const std::string& name) {
    try {
        const auto read = Template::Read(tree, name);
        const Ref<Object> object = Instantiate(&read->Root());
        stage.Frames(3);
        Destroy(object.Get());
        stage.Frames();
    } catch (const std::exception&) {
    }
    stage.TakeErrors();
}

// Developers may put any template anywhere, so none of them may end the game.
TEST_F(StartedGame, AnyTemplateCanBeShownAloneWithoutACrash) {
    for (const fs::path& file : AllIn("content/templates")) {
        ShowAlone(stage, ParseJson(*Files::Read(file), file.string()), file.string());
        ASSERT_TRUE(stage.app) << file;
    }
}

// In data, null refers to no plant, and "" to the map itself.
TEST_F(StartedGame, AMapWithoutValidPlantsIsAnError) {
    for (const Json& plant : {Json(nullptr), Json("")}) {
        const Json plants = Json::array({plant});
        const auto map =
            Template::Read({{"name", "Map"},
                            {"components",
                             {{{"type", "MapGround"}},
                              {{"type", "Wilderness"}, {"trees", plants}, {"bushes", plants}, {"lilies", plants}}}}},
                           "a map");
        Instantiate(&map->Root());
        stage.Frames();
        // All three lists are invalid, yet the map reports just one error.
        EXPECT_EQ(stage.TakeErrors().size(), 1u);
    }
}

// The game must refuse a broken scene with an error, or run it as well as possible. SCENES in the environment sets how
// many scenes are tried.
TEST_F(StartedGame, ABrokenSceneDoesNotCrashTheGame) {
    const char* wanted = std::getenv("SCENES");
    // FIRST=41 with SCENES=42 runs scene 41 alone, since SCENES is the end of the range and not a
    // count from FIRST.
    const char* first = std::getenv("FIRST");
    const int scenes = wanted ? std::atoi(wanted) : 150;
    std::vector<std::pair<std::string, Json>> sources;
    for (const char* folder : {"content/scenes", "content/templates"})
        for (const fs::path& file : AllIn(folder)) {
            const Json tree = ParseJson(*Files::Read(file), file.string());
            // A scene file holds a list of objects. They become the children of one object, so
            // that a scene can be read as a template.
            sources.emplace_back(file.string(), tree.contains("objects")
                                                    ? Json{{"name", "Scene"}, {"children", tree["objects"]}}
                                                    : tree);
        }
    for (int i = first ? std::atoi(first) : 0; i < scenes; ++i) {
        std::minstd_rand dice(static_cast<unsigned>(i + 1) * 7'919);
        // Neighbouring seeds give this generator similar first numbers, so these are thrown away.
        dice.discard(10);
        // Copies the source, so that the mistakes don't pile up from scene to scene.
        auto [name, tree] = sources[dice() % sources.size()];
        for (int spoiled = 1 + static_cast<int>(dice() % 3); spoiled > 0; --spoiled)
            Spoil(tree, dice);
        // Printed and flushed before the scene is shown, so after a crash the last line names the
        // culprit.
        if (wanted) {
            std::printf("%d %s\n", i, name.c_str());
            std::fflush(stdout);
        }
        ShowAlone(stage, tree, name);
        // A scene may end the game in an orderly way, and the next one needs a running game.
        // Otherwise, a restart after each hundredth scene clears what has gathered.
        if (!stage.app || i % 100 == 99) {
            stage.Restart();
            WaitForMenu(stage);
        }
    }
}

}  // namespace
}  // namespace framework
