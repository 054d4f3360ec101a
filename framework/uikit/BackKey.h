#pragma once

#include <functional>

#include "engine/base/Referable.h"
#include "framework/core/IBackPressListener.h"

namespace framework {

// For as long as it lives, the back key closes this, and nothing behind it: a list or a sheet within a window.
class BackKey : public engine::Referable, public IBackPressListener {
public:
    explicit BackKey(std::function<void()> close);

    bool OnBackPress() override;

private:
    const std::function<void()> close;
};

}  // namespace framework
