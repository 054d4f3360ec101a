/*
 * Holds a caret and selection boxes as a graphic; Show sets both, and Look tells when the picture
 * has changed.
 */
#pragma once

#include <vector>

#include "engine/canvas/Graphic.h"

namespace engine {

class CaretView : public Graphic {
public:
    void OnEnable() override;

    Box caret;
    Color caretColor;
    std::vector<Box> selected;

    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;
    void Show(const Box& at, std::vector<Box> selection);  // the caret starts to blink anew

private:
    bool IsLit() const;

    double shownSince = 0;
    // Starts as changed, so the first Look asks for a picture.
    bool wasLit = false, changed = true;
};

}  // namespace engine
