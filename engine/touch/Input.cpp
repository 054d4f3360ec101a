/*
 * Turns the raw input queued since the last frame into touches and key flags, and passes pointers
 * on to the PointerRouter. Once a frame, Take first ages the old touches and clears the flags,
 * then handles the new input in order. A touch that ends stays listed until the next Take, so that
 * its last phase can be seen. Find skips such touches, so a pointer that is pressed again at once
 * gets a second entry.
 */
#include "engine/touch/Input.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/data/Log.h"
#include "engine/screen/RawInput.h"
#include "engine/touch/PointerRouter.h"

namespace engine {

namespace {

constexpr int mouseId = -1;

bool IsGone(const Touch& touch) { return touch.phase == Touch::Phase::Ended || touch.phase == Touch::Phase::Cancelled; }

}  // namespace

Input& Input::Get() { return App::Get().Single<Input>(); }

Input::Input() : router(std::make_unique<PointerRouter>(onPressing, onClicking)) {
    everyFrame = App::Get().Every(
        Phase::Input, [this] { Take(); }, Rank::Engine);
}

// Defined here because deleting the router needs the complete PointerRouter, which the header only
// declares.
Input::~Input() = default;

// A touch that ended in this frame still counts as the first one.
Vec2 Input::Pointer() const { return touches.empty() ? mouse : touches.front().position; }

bool Input::OverUi(int pointer) const { return router->IsOverUi(pointer); }

Touch* Input::Find(int id) {
    const auto found = std::find_if(touches.begin(), touches.end(),
                                    [&](const Touch& touch) { return touch.id == id && !IsGone(touch); });
    return found == touches.end() ? nullptr : &*found;
}

void Input::Take() {
    std::erase_if(touches, &IsGone);
    for (Touch& touch : touches)
        touch.phase = Touch::Phase::Still;
    anyPressed = backPressed = false;

    const std::vector<RawInput> all = InputQueue::Get().Take();
    for (std::size_t i = 0; i < all.size(); ++i) {
        // If a pointer moved several times in a row, only the last move matters.
        const bool outdated = i + 1 < all.size() && all[i].kind == all[i + 1].kind &&
                              all[i].pointer == all[i + 1].pointer &&
                              (all[i].kind == RawInput::Kind::Move || all[i].kind == RawInput::Kind::Hover);
        if (!outdated)
            Handle(all[i]);
    }
}

void Input::Handle(const RawInput& input) {
    switch (input.kind) {
        case RawInput::Kind::Press:
            Press(input);
            break;
        case RawInput::Kind::Move:
            Move(input);
            break;
        case RawInput::Kind::Release:
            End(input.pointer, input.position, false);
            break;
        case RawInput::Kind::Cancel:
            End(input.pointer, input.position, true);
            break;
        case RawInput::Kind::Hover:
            mouse = input.position;
            router->Move(mouseId, mouse);
            break;
        case RawInput::Kind::Wheel:
            router->Wheel(mouseId, input.position, input.wheel);
            break;
        case RawInput::Kind::KeyDown:
            Key(input);
            break;
        case RawInput::Kind::Text:
            if (const Ref<TextReceiver> field = editing)
                field->TakeText(input);
            break;
        case RawInput::Kind::FocusLost:
            // Cancelling ends the presses and drags without causing a click.
            for (std::size_t i = 0; i < touches.size(); ++i)
                if (const Touch touch = touches[i]; !IsGone(touch))
                    End(touch.id, touch.position, true);
            break;
    }
}

void Input::Press(const RawInput& input) {
    anyPressed = true;
    const bool others = std::any_of(touches.begin(), touches.end(), [](const Touch& touch) { return !IsGone(touch); });
    // The second finger gets no touch, so Find returns null for its later moves and its release,
    // and they have no effect.
    if (!multiTouch && others) {
        ignored.push_back(input.pointer);
        return;
    }
    if (input.pointer == mouseId)
        mouse = input.position;
    // The pointer is still down from an earlier press, which is cancelled first, so that no two
    // live touches share a number.
    if (Find(input.pointer))
        End(input.pointer, input.position, true);
    // Listed before the router hears of it, so that handlers of the press find the touch in
    // Touches().
    touches.push_back({input.pointer, input.position, Touch::Phase::Began});
    router->Press(input.pointer, input.position);
}

void Input::Move(const RawInput& input) {
    Touch* touch = Find(input.pointer);
    if (!touch)
        return;
    if (input.pointer == mouseId)
        mouse = input.position;
    touch->position = input.position;
    // Began stays for the whole frame, even if the finger also moves in it, or code that looks
    // once a frame would miss the start.
    if (touch->phase != Touch::Phase::Began)
        touch->phase = Touch::Phase::Moved;
    router->Move(input.pointer, input.position);
}

void Input::End(int pointer, Vec2 position, bool cancelled) {
    std::erase(ignored, pointer);
    Touch* touch = Find(pointer);
    if (!touch)
        return;
    touch->position = position;
    touch->phase = cancelled ? Touch::Phase::Cancelled : Touch::Phase::Ended;
    router->Release(pointer, position, cancelled);
}

// A key that the edited field uses still counts for AnyPressed, but not for BackPressed.
void Input::Key(const RawInput& input) {
    anyPressed = true;
    if (const Ref<TextReceiver> field = editing; field && field->TakeKey(input))
        return;
    // Keeps a true value, so that another key later in the frame doesn't clear it.
    backPressed = backPressed || input.text == "Back" || input.text == "Escape";
}

}  // namespace engine
