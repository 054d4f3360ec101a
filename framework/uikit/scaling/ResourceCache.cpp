/*
 * Takes a cache through its loading states: it detects the scale, waits for the subclass's
 * LoadResources and reports the outcome to listeners.
 */
#include "framework/uikit/scaling/ResourceCache.h"

#include "engine/objects/Scenes.h"

namespace framework {

void ResourceCache::OnCreate() { engine::Scenes::Get().Survive(Owner()); }

Scale ResourceCache::GraphicScale() const {
    const IScaleSelector* selector = Selector();
    return selector ? selector->GraphicScale() : ScaleUtils::minScale;
}

void ResourceCache::Initialize() {
    if (state == CacheState::NotInitiated || state == CacheState::InitializeFailed)
        Start(InitializeAsync());
}

engine::Task<> ResourceCache::InitializeAsync() {
    SetState(CacheState::Initialising);
    errorMessage.clear();
    // Must happen before LoadResources, which can read GraphicScale to choose a bundle.
    if (IScaleSelector* selector = Selector())
        selector->DetectScale();
    const bool loaded = co_await LoadResources();
    SetState(loaded ? CacheState::Initialized : CacheState::InitializeFailed);
}

void ResourceCache::SetState(CacheState next) {
    if (next == state)
        return;
    state = next;
    // The subclass's hook runs first, so listeners find its work done.
    if (state == CacheState::Initialized)
        OnInitializeFinished();
    OnCacheStateChanged.Raise(*this, state);
}

}  // namespace framework
