/*
 * Loads all templates and scenes below the content folder and reports those that fail to load,
 * bind actions that don't exist, or show words without a translation. ForEach finds the files and
 * hands their names to a function that loads them, and two helpers then search the loaded objects.
 * Templates are only loaded, while scenes also run for a few frames.
 */
#include <algorithm>
#include <cctype>
#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <string>

#include "app/Classes.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/labels/LocalLabel.h"
#include "engine/objects/CallAction.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "game/start/LoadGameData.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

// Each template and scene loads, finds what it names, and binds only actions that exist.
class ContentTest : public testing::Test {
public:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    // Calls `load` with the name of each .json file below the folder, without its extension.
    static void ForEach(const std::string& folder, const std::function<void(const std::string& name)>& load) {
        const std::filesystem::path root = std::filesystem::path("content") / folder;
        int files = 0;
        for (const auto& file : std::filesystem::recursive_directory_iterator(root))
            if (file.path().extension() == ".json") {
                ++files;
                // For example, content/templates/a/b.json becomes "a/b", to which the template
                // test adds its folder again.
                const std::string name = file.path().lexically_relative(root).replace_extension().string();
                // One broken file is noted as a failure, and the others are still tried.
                try {
                    load(name);
                } catch (const std::exception& error) {
                    ADD_FAILURE() << error.what();
                }
            }
        // A folder without any .json file would otherwise pass.
        EXPECT_GT(files, 0) << root;
    }
    static void ExpectWholeActions(const Object& top, const std::string& file) {
        for (const std::string& broken : BrokenActions(top))
            ADD_FAILURE() << file << ": " << broken;
    }

    // Checks that the language files know the text of each LocalLabel. Texts without letters needn't be there.
    static void ExpectKnownWords(const Object& top, const std::string& file) {
        // isalpha is undefined for negative values, which a plain char can have in UTF-8 text,
        // hence the unsigned parameter.
        const auto isLetter = [](unsigned char sign) { return std::isalpha(sign) != 0; };
        for (const LocalLabel* label : top.GetBelow<LocalLabel>()) {
            const Text* text = label->Owner()->Get<Text>();
            // A label without a key of its own is looked up by the text beside it. A text such as
            // "100" has no letters and passes without an entry.
            const std::string key = text && label->Key().empty() ? text->text : label->Key();
            EXPECT_TRUE(std::ranges::none_of(key, isLetter) || TextTable::Get().Has(key))
                << file << ": " << label->Owner()->name << ": no content/languages/*/en.json has \"" << key
                << "\"; tools/texts.py gives words their keys";
        }
    }

    Stage stage;
};

TEST_F(ContentTest, EveryTemplateLoads) {
    ForEach("templates", [](const std::string& name) {
        const auto loaded = Assets::Get().LoadNow<Template>("templates/" + name);
        ExpectWholeActions(loaded->Root(), name);
        ExpectKnownWords(loaded->Root(), name);
    });
}

TEST_F(ContentTest, EverySceneLoadsAndRuns) {
    // Scenes run their components here, so the game's data must be there first.
    game::LoadGameData();
    ForEach("scenes", [this](const std::string& name) {
        Scenes::Get().Load(name);
        stage.Frames(3);
        for (const Object* root : Scenes::Get().Active()->Roots()) {
            ExpectWholeActions(*root, name);
            ExpectKnownWords(*root, name);
        }
        // Errors are taken after each scene, so they are reported under the right name.
        EXPECT_TRUE(stage.TakeErrors().empty()) << name;
    });
}

}  // namespace
}  // namespace engine
