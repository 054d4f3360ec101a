#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

enum class CacheState { InitializeFailed = -1, NotInitiated, Initialising, Initialized };

// Pictures that must be there before the framework's first screen is. One that failed may be asked again.
class ResourceCache : public engine::Component {
public:
    virtual void Initialize() = 0;

    CacheState State() const { return state; }
    const std::string& ErrorMessage() const { return errorMessage; }

protected:
    CacheState state = CacheState::NotInitiated;
    std::string errorMessage;
};

}  // namespace framework
