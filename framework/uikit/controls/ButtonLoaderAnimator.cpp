#include "framework/uikit/controls/ButtonLoaderAnimator.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"

namespace framework {

void ButtonLoaderAnimator::Describe(engine::Archive& archive) {
    LoaderAnimation::Describe(archive);
    archive("loadedIndicator", loadedIndicator);
}

void ButtonLoaderAnimator::StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess,
                                                foundation::Block<> onStopped) {
    Stop(pauseTime, success ? loadedIndicator : nullptr,
         hideButtonOnSuccess ? OnStoppedBehaviour::Hide : OnStoppedBehaviour::ShowIndicator, std::move(onStopped));
}

void StateButtonLoaderAnimator::Describe(engine::Archive& archive) {
    LoaderAnimation::Describe(archive);
    archive("successIndicator", successIndicator)("failIndicator", failIndicator);
}

void StateButtonLoaderAnimator::StopLoadingAnimation(float pauseTime, bool success, OnStoppedBehaviour behaviour,
                                                     foundation::Block<> onStopped) {
    Stop(pauseTime, success ? successIndicator : failIndicator, behaviour, std::move(onStopped));
}

}  // namespace framework
