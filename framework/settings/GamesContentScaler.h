#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace framework {

// Shows its content larger where there is much room.
class GamesContentScaler : public engine::Component {
public:
    struct ScaleByWidth {
        float targetWidth = 0, scale = 1;  // for all that is wider

        void Describe(engine::Archive& archive);
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<ScaleByWidth> scales;

private:
    engine::Task<> Fit() const;
};

}  // namespace framework
