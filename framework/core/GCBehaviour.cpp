#include "framework/core/GCBehaviour.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/GCConfig.h"
#include "framework/uikit/scaling/ResourceCache.h"

namespace framework {

void GCBehaviour::Describe(engine::Archive& archive) { archive("config", config)("waitingCache", waitingCache); }

void GCBehaviour::OnCreate() {
    engine::Scenes::Get().Survive(Owner());
    engine::AppState::Get().onPause.Connect(this, &GCBehaviour::OnPause);
    engine::AppState::Get().onQuit.Connect(this, &GCBehaviour::OnQuit);
    QNGC::InternalInit(config, *this);
}

void GCBehaviour::OnPause(bool paused) {
    if (paused)
        onPause.Tell(&IAppPauseListener::OnAppPaused);
    else
        onResume.Tell(&IAppResumeListener::OnAppResumed);
}

void GCBehaviour::OnQuit() { onQuit.Tell(&IAppQuitListener::OnAppQuit); }

}  // namespace framework
