#include "framework/uikit/BackKey.h"

#include <utility>

#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

BackKey::BackKey(std::function<void()> close) : close(std::move(close)) {
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->AddListener(this);
}

bool BackKey::OnBackPress() {
    const auto call = close;  // which ends this
    call();
    return true;
}

}  // namespace framework
