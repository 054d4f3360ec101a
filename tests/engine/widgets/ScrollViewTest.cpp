/*
 * Drags, releases and rearranges the content of a scroll view and checks where the content is
 * after each frame. The finger's moves become changes of content->position, whose y is 0 at the
 * top of the list and grows as the content moves up. After a release the view carries on with its
 * velocity or springs back from an end. It also notices when other code moves or resizes the
 * content, and onChanged tells of both, which the list of reused rows depends on.
 */
#include <gtest/gtest.h>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Text.h"
#include "engine/probe/Finger.h"
#include "engine/touch/Raycaster.h"
#include "engine/widgets/ScrollView.h"
#include "tests/engine/canvas/TestCanvas.h"

namespace engine {
namespace {

// A view of 200 x 300 in the middle of the screen, with a content of 200 x 1000.
class ScrollViewTest : public testing::Test {
protected:
    ScrollViewTest() {
        ui.canvas->Owner()->Add<Raycaster>();
        Object* window = ui.Add<Image>("List", {200, 300})->Owner();
        content = ui.AddRect("Content", {200, 1000}, {}, window);
        // Anchors and pivot lie at the top edge, so y = 0 shows the beginning of the content. The
        // end is reached at 1000 - 300 = 700.
        content->anchorMin = content->anchorMax = content->pivot = {0.5f, 1};
        view = window->Add<ScrollView>();
        view->content = content;
        view->horizontal = false;
        // The first frame passes before the counter is connected, so the initial layout doesn't
        // count as a change.
        ui.stage.Frames();
        view->onChanged.Connect(view, [this](Vec2) { ++changes; });
    }

    // Splits the way into equal steps, one a frame, and leaves the finger down. The caller can
    // then look at the content during the drag, and has to call Lift.
    void DragBy(float way, int frames = 12) {
        finger.Press({400, 300});
        finger.Move({412, 300});  // the finger has moved far enough to drag; the list only moves up and down
        ui.stage.Frames();
        for (int i = 1; i <= frames; ++i) {
            finger.Move({412, 300 + way * static_cast<float>(i) / static_cast<float>(frames)});
            ui.stage.Frames();
        }
    }
    void Lift() {
        finger.Release();
        ui.stage.Frames();
    }

    TestCanvas ui;
    UiRect* content;
    ScrollView* view;
    Finger finger{*ui.stage.app};
    int changes = 0;
};

TEST_F(ScrollViewTest, FollowsTheFingerGlidesAndSpringsBack) {
    DragBy(120);
    EXPECT_NEAR(content->position.y, 120, 0.5f);
    // 120 units in 12 frames, at 60 frames a second, are 600 units a second. The wide tolerance
    // allows for smoothing.
    EXPECT_NEAR(view->velocity.y, 120 * 60 / 12, 90);
    Lift();
    const float atRelease = content->position.y, speed = view->velocity.y;
    ui.stage.Advance(Seconds(1));
    // The speed falls to 0.135 of itself in a second. The way covered meanwhile is the sum over
    // that fall, (1 - 0.135) / -ln(0.135) = 0.432 of the speed: from 600 a second, about 259 units
    // with 81 a second left.
    EXPECT_NEAR(view->velocity.y, speed * 0.135f, speed * 0.01f);
    EXPECT_NEAR(content->position.y - atRelease, speed * 0.432f, speed * 0.02f) << "the way of such a glide";

    finger.Press({400, 300});
    ui.stage.Frames();
    const float held = content->position.y;
    ui.stage.Frames(5);
    EXPECT_EQ(content->position.y, held) << "a touch stops it";
    Lift();

    view->SetNormalized({0, 1});
    EXPECT_NEAR(content->position.y, 0, 0.01f);
    DragBy(-100);
    // Beyond the end the content follows less and less. For 100 units in a view of 300, 0.55 * 100
    // / 300 + 1 is 1.183, and (1 - 1 / 1.183) * 300 is about 46.5 units.
    EXPECT_NEAR(content->position.y, -(1 - 1 / (0.55f * 100 / 300 + 1)) * 300, 0.5f) << "the end gives way";
    Lift();
    ui.stage.Advance(Seconds(0.25f));
    EXPECT_NEAR(content->position.y, 0, 0.5f);

    view->movement = ScrollView::Movement::Clamped;
    DragBy(-100);
    EXPECT_NEAR(content->position.y, 0, 0.01f);
    Lift();
}

TEST_F(ScrollViewTest, FollowsTheFirstOfTwoFingers) {
    Finger second(*ui.stage.app, 1);
    DragBy(50);
    second.Press({400, 420});
    ui.stage.Frames();
    second.Move({400, 400});
    ui.stage.Frames();
    finger.Move({412, 360});
    ui.stage.Frames();
    // The content is where the first finger has gone, 60 units from its start. The 20 units that
    // the second finger moved down have no effect, nor has its release below.
    EXPECT_NEAR(content->position.y, 60, 0.5f);
    second.Release();
    finger.Move({412, 370});
    ui.stage.Frames();
    EXPECT_NEAR(content->position.y, 70, 0.5f);
}

TEST_F(ScrollViewTest, ReportsEachMoveOfTheContent) {
    ui.stage.Frames(3);
    EXPECT_EQ(changes, 0);
    content->position.y = 350;
    ui.stage.Frames(3);
    // One move gives one report, however many frames follow.
    EXPECT_EQ(changes, 1);
    // 350 is half of the way of 700.
    EXPECT_NEAR(view->Normalized().y, 0.5f, 0.001f);
    content->sizeDelta.y = 200;
    ui.stage.Frames();
    // The content is now lower than the view, so it goes back to the start, and that move is
    // reported too.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(view->Normalized(), (Vec2{0, 1})) << "nothing to scroll";

    view->SetEnabled(false);
    content->position.y = -500;
    ui.stage.Frames(10);
    EXPECT_EQ(changes, 2);
    // A disabled view neither pulls the content back nor reports it.
    EXPECT_EQ(content->position.y, -500);
}

// A list may move its content while the finger drags it. This one has only ten rows: whenever the first row is out of
// sight, it becomes the last one, and the content jumps back by a row.
TEST_F(ScrollViewTest, AListReusesItsRowsUnderTheFinger) {
    constexpr float rowHeight = 50;
    // The ten rows are 500 high and would end the scrolling at 200, so the drag of 230 needs a
    // movement without ends.
    view->movement = ScrollView::Movement::Free;
    content->sizeDelta.y = 10 * rowHeight;
    std::vector<Text*> rows;
    for (int i = 0; i < 10; ++i) {
        auto* row = ui.Add<Text>("Row", {200, rowHeight}, {}, content->Owner());
        row->Rect()->anchorMin = row->Rect()->anchorMax = row->Rect()->pivot = {0.5f, 1};
        row->Rect()->position.y = -rowHeight * static_cast<float>(i);
        rows.push_back(row);
    }
    int first = 0;
    view->onChanged.Connect(view, [&](Vec2) {
        // A loop, because a single frame can pass more than one row.
        while (content->position.y >= rowHeight) {
            ++first;
            // The view has to go on from this new position. If it went back to the one it had
            // worked out from the start of the drag, the content would jump by a row.
            content->position.y -= rowHeight;
            std::rotate(rows.begin(), rows.begin() + 1, rows.end());
            rows.back()->Owner()->SetIndex(-1);
            for (std::size_t i = 0; i < rows.size(); ++i)
                rows[i]->Rect()->position.y = -rowHeight * static_cast<float>(i);
        }
    });
    DragBy(230, 20);
    EXPECT_EQ(first, 4);
    // 230 is four rows of 50 and 30 more. The next move adds 60, which makes 90: a fifth row goes
    // and 40 are left.
    EXPECT_NEAR(content->position.y, 30, 0.5f) << "the rows stay under the finger";
    finger.Move({412, 300 + 290});
    ui.stage.Frames();
    EXPECT_EQ(first, 5);
    EXPECT_NEAR(content->position.y, 40, 0.5f);
    view->Stop();
    Lift();
}

}  // namespace
}  // namespace engine
