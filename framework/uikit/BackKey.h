#pragma once

#include <functional>

#include "engine/base/Referable.h"
#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace framework {

// Lets the back key close a part of a window, such as a list or a sheet, before the window itself. This works while the
// BackKey exists and its owner is active.
class BackKey : public engine::Referable, public IBackPressListener {
public:
    BackKey(const engine::Component& owner, std::function<void()> close);

    bool OnBackPress() override;

private:
    const engine::Component& owner;
    const std::function<void()> close;
};

}  // namespace framework
