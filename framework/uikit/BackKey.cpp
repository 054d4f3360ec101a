#include "framework/uikit/BackKey.h"

#include <utility>

#include "engine/objects/Object.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

BackKey::BackKey(const engine::Component& owner, std::function<void()> close) : owner(owner), close(std::move(close)) {
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->AddListener(this);
}

bool BackKey::OnBackPress() {
    if (!owner.Owner()->IsActive())
        return false;
    const auto call = close;  // copied, because the call destroys this object
    call();
    return true;
}

}  // namespace framework
