#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

enum class CacheState { InitializeFailed = -1, NotInitiated, Initialising, Initialized };

// Provides the pictures for the framework's or the game's screens. Stays when the scene changes.
class ResourceCache : public engine::Component {
public:
    void OnCreate() override;

    void Initialize();  // starts loading, also again after a failure; does nothing if it is loading or done

    CacheState State() const { return state; }
    bool Initialized() const { return state == CacheState::Initialized; }
    const std::string& ErrorMessage() const { return errorMessage; }
    Scale GraphicScale() const;

    engine::Event<ResourceCache&, CacheState> OnCacheStateChanged;

protected:
    virtual IScaleSelector* Selector() const = 0;
    virtual engine::Task<bool> LoadResources() = 0;  // false: it has failed; errorMessage can contain the reason
    virtual void OnInitializeFinished() {}

    std::string errorMessage;

private:
    engine::Task<> InitializeAsync();
    void SetState(CacheState next);

    CacheState state = CacheState::NotInitiated;
};

}  // namespace framework
