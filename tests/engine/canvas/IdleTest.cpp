#include <gtest/gtest.h>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Text.h"
#include "tests/engine/canvas/TestCanvas.h"
#include "tests/memory/Allocations.h"

namespace engine {
namespace {

TEST(IdleTest, AMenuThatStandsStillNeedsNoMemory) {
    TestCanvas ui;
    auto* list = ui.Add<LineLayout>("List", {400, 500});
    list->vertical = true;
    list->Owner()->Add<Mask>();
    for (int i = 0; i < 20; ++i) {
        Object* row = ui.Add<Image>("Row", {400, 50}, {}, list->Owner())->Owner();
        row->Add<CanvasGroup>();
        ui.Add<Text>("Name", {200, 50}, {}, row)->text = "Castle " + std::to_string(i);
    }
    ui.stage.Frames(3);
    UiRect* moving = list->Rect();
    const std::size_t before = tests::Allocations();
    for (int i = 0; i < 10; ++i) {
        moving->position.x += 1;
        ui.stage.Frames();
    }
    EXPECT_EQ(tests::Allocations(), before);
}

}  // namespace
}  // namespace engine
