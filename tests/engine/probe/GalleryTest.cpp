#include <algorithm>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "engine/all/RegisterEngine.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/canvas/Text.h"
#include "engine/map/Cameras.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/picture/Picture.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "tests/pictures/KeptPicture.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class GalleryTest : public testing::Test {
protected:
    static void SetUpTestSuite() { RegisterEngine(); }

    GalleryTest() {
        stage.Frames(2);
        window = Scenes::Get().FindObject("Canvas/Window");
        const auto row = Assets::Get().LoadNow<Template>("templates/gallery/row");
        for (int i = 0; i < 200; ++i) {
            rows.push_back(Instantiate(&row->Root(), window->Child("List/View/Rows")));
            rows.back()->name = "Row " + std::to_string(i + 1);
        }
        Translate();
        TextTable::Get().onChanged.Connect(window, [this] { Translate(); });
        stage.Frames(2);
    }

    void Translate() {
        const TextTable& texts = TextTable::Get();
        for (std::int64_t i = 0; i < 200; ++i) {
            rows[i]->Child("Name")->Get<Text>()->text = texts.Find("GALLERY_ROW", {i + 1});
            rows[i]->Child("Guard")->Get<Text>()->text = texts.Find("GALLERY_GUARD", {i + 1});
        }
    }

    Widget Find(std::string_view path) {
        for (const Widget& widget : VisibleWidgets(*stage.app))
            if (widget.path.ends_with(path))
                return widget;
        ADD_FAILURE() << "There is no " << path << " among\n" << Listed(VisibleWidgets(*stage.app));
        return {};
    }

    Stage stage{{.scene = "Gallery"}};
    Object* window = nullptr;
    std::vector<Object*> rows;
    Finger finger{*stage.app};
};

TEST_F(GalleryTest, AFingerCanUseEveryWidget) {
    EXPECT_EQ(Find("Claim").text, "Claim");
    EXPECT_FALSE(Find("Delete").interactable);

    finger.Drag("Volume", {60, 0});
    EXPECT_NEAR(Find("Volume").value, 0.95f, 0.01f);
    finger.Tap("Sound");
    EXPECT_FALSE(Find("Sound").on);
    EXPECT_FALSE(Find("Volume").interactable) << "bound in the scene's data";

    finger.Tap("Window/Name");
    finger.Type("Rowan");
    finger.Key("Enter");
    stage.Frames();
    EXPECT_EQ(Find("Window/Name").text, "Rowan");

    EXPECT_EQ(Find("Row 1/Guard").text, "1 archer guards the wall");
    finger.Drag("Window/List", {0, 300});
    stage.Advance(Seconds(3));
    const std::vector<Widget> widgets = VisibleWidgets(*stage.app);
    const auto isRow = [](const Widget& widget) { return widget.path.find("/Row ") != std::string::npos; };
    const auto row = std::find_if(widgets.begin(), widgets.end(), isRow);
    ASSERT_NE(row, widgets.end());
    EXPECT_FALSE(row->path.ends_with("Row 1")) << "the list has moved";
    EXPECT_LT(std::count_if(widgets.begin(), widgets.end(), isRow), 50) << "of 200 rows a few are in sight";

    TextTable::Get().SetLanguage("ru");
    stage.Frames();
    EXPECT_EQ(Find("Claim").text, "Забрать");
    EXPECT_THAT(Find("/Guard").text, testing::HasSubstr("стену"));

    finger.Tap("Close");
    EXPECT_EQ(VisibleWidgets(*stage.app).size(), 1u) << "only the sea is left";
    EXPECT_THROW(finger.Tap("Claim"), Error);
}

TEST_F(GalleryTest, LooksRightOnEveryScreen) {
    const struct {
        int width, height;
        const char* language;
    } screens[] = {{1334, 750, "en"}, {2400, 1080, "de"}, {1024, 768, "ru"}};
    for (const auto& screen : screens) {
        Screen::Get().Resize(screen.width, screen.height);
        TextTable::Get().SetLanguage(screen.language);
        stage.Frames(10);  // after these frames, letters are drawn in their new size
        EXPECT_TRUE(tests::LooksLike(Cameras::Get().Picture(),
                                     "tests/engine/probe/gallery_" + std::to_string(screen.width) + ".png"));
    }
}

}  // namespace
}  // namespace engine
