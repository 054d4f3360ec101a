#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace framework {

// Enlarges its content if there is enough space.
class GamesContentScaler : public engine::Component {
public:
    struct ScaleByWidth {
        float targetWidth = 0, scale = 1;  // the content gets at least this scale if it is wider than targetWidth

        void Describe(engine::Archive& archive);
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<ScaleByWidth> scales;

private:
    engine::Task<> Fit() const;
};

}  // namespace framework
