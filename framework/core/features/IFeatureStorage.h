#pragma once

#include <memory>
#include <vector>

#include "framework/core/features/Feature.h"

namespace framework {

class IFeatureStorage {
public:
    virtual ~IFeatureStorage() = default;

    virtual const std::vector<std::unique_ptr<Feature>>& AllFeatures() const = 0;

    template <class T>
    T* GetFeature() const {  // the first feature that is a T; null if there is none
        for (const std::unique_ptr<Feature>& feature : AllFeatures())
            if (T* found = dynamic_cast<T*>(feature.get()))
                return found;
        return nullptr;
    }
};

}  // namespace framework
