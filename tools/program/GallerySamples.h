#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"

namespace engine {
class Object;
}
namespace framework {
class Alert;
class Clan;
}  // namespace framework

namespace tools {

// What players see at other times than when a screen has just been opened.
struct GalleryMoment {
    std::string name;                           // "clans/AskToLeave"
    std::function<engine::Object&()> show;      // gives what is to be looked at
    std::function<void(engine::Object&)> then;  // what he does there; none: he looks
};

// What screens show that are filled by whoever opens them.
class GallerySamples {
public:
    engine::Task<> Prepare();  // offers begin, and a clan introduces itself

    std::shared_ptr<framework::Alert> AlertFor(const std::string& screen) const;  // none: it needs none
    void Fill(engine::Object& screen) const;                                      // just opened
    engine::Task<> JoinClan() const;
    std::vector<GalleryMoment> Moments() const;  // of a member

private:
    std::shared_ptr<const framework::Clan> clan;
};

}  // namespace tools
