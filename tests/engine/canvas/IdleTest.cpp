#include <cstdlib>
#include <gtest/gtest.h>
#include <new>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Text.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace {
std::size_t allocations = 0;
}

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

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
    allocations = 0;
    for (int i = 0; i < 10; ++i) {
        moving->position.x += 1;  // nor does one that slides in
        ui.stage.Frames();
    }
    EXPECT_EQ(allocations, 0u);
}

}  // namespace
}  // namespace engine
