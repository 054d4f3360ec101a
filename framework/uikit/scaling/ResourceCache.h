#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

enum class CacheState { InitializeFailed = -1, NotInitiated, Initialising, Initialized };

// Pictures that must be there before the framework's first screen is, for the scale of their family of canvases. It
// lives through all scenes.
class ResourceCache : public engine::Component {
public:
    void OnCreate() override;

    void Initialize();  // nothing while it is at it, or done; one that failed begins anew

    CacheState State() const { return state; }
    bool Initialized() const { return state == CacheState::Initialized; }
    const std::string& ErrorMessage() const { return errorMessage; }
    Scale GraphicScale() const;

    engine::Event<ResourceCache&, CacheState> OnCacheStateChanged;

protected:
    virtual IScaleSelector* Selector() const = 0;    // none: the family has none
    virtual engine::Task<bool> LoadResources() = 0;  // false: failed, and errorMessage may say why
    virtual void OnInitializeFinished() {}

    std::string errorMessage;

private:
    engine::Task<> InitializeAsync();
    void SetState(CacheState next);

    CacheState state = CacheState::NotInitiated;
};

}  // namespace framework
