#pragma once

#include <tuple>

#include "engine/canvas/UiPart.h"

namespace engine {

// The size that an element requests from its layout group; -1: what its image, text or own layout group needs.
class LayoutItem : public UiPart {
public:
    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    bool AsksForLayout() override;

    float minWidth = -1, minHeight = -1;
    float preferredWidth = -1, preferredHeight = -1;
    float flexibleWidth = -1, flexibleHeight = -1;
    bool ignoreLayout = false;

private:
    std::tuple<float, float, float, float, float, float, bool> seen;
};

}  // namespace engine
