#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"

namespace engine {
class Object;
}
namespace framework {
class Alert;
class Clan;
}  // namespace framework

namespace tools {

// What screens show that are filled by whoever opens them.
class GallerySamples {
public:
    engine::Task<> Prepare();  // offers begin, and a clan introduces itself

    std::shared_ptr<framework::Alert> AlertFor(const std::string& screen) const;  // none: it needs none
    void Fill(engine::Object& screen) const;                                      // just opened

private:
    std::shared_ptr<const framework::Clan> clan;
};

}  // namespace tools
