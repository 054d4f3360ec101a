#pragma once

#include <functional>

#include "engine/base/Referable.h"
#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace framework {

// For as long as it lives and its owner is in sight, the back key closes this, and nothing behind it: a list or a sheet
// within a window.
class BackKey : public engine::Referable, public IBackPressListener {
public:
    BackKey(const engine::Component& owner, std::function<void()> close);

    bool OnBackPress() override;

private:
    const engine::Component& owner;
    const std::function<void()> close;
};

}  // namespace framework
