/*
 * Draws the selection and, over it, a caret that blinks in real time. Show restarts the blink, and
 * Look asks for a new picture after Show or when the caret's lit state differs from the stored
 * one.
 */
#include "engine/widgets/CaretView.h"

#include <cmath>
#include <utility>

#include "engine/core/Clock.h"

namespace engine {

namespace {

constexpr double blinkSeconds = 0.5;
constexpr Color selectionColor{0.24f, 0.57f, 0.98f, 0.4f};

}  // namespace

void CaretView::OnEnable() { takesTouches = false; }

bool CaretView::IsLit() const {
    // Lit for the first half of each second: 0.7 seconds after Show it is dark, after 1.2 lit
    // again.
    return std::fmod(Clock::Get().RealTime() - shownSince, 2 * blinkSeconds) < blinkSeconds;
}

void CaretView::Show(const Box& at, std::vector<Box> selection) {
    caret = at;
    selected = std::move(selection);
    shownSince = Clock::Get().RealTime();
    changed = true;
}

void CaretView::Build(std::vector<Mesh>& out) const {
    Mesh& mesh = out.emplace_back();
    for (const Box& part : selected)
        mesh.AddQuad(part, {}, selectionColor);
    if (IsLit())
        mesh.AddQuad(caret, {}, caretColor);
}

Graphic::Change CaretView::Look() {
    const bool lit = IsLit();
    return std::exchange(changed, false) || std::exchange(wasLit, lit) != lit ? Change::Picture : Change::None;
}

}  // namespace engine
