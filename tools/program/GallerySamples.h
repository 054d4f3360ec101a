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

// Something that players see only at certain moments, such as a question or a lesson.
struct GalleryMoment {
    std::string name;                           // such as "clans/AskToLeave"
    std::function<engine::Object&()> show;      // opens the screen and returns the object to show
    std::function<void(engine::Object&)> then;  // what the player does there; may be empty
};

// Sample contents for screens that need them from their caller.
class GallerySamples {
public:
    engine::Task<> Prepare();  // starts the offers and finds a clan to show

    std::shared_ptr<framework::Alert> AlertFor(
        const std::string& screen) const;  // null: the screen's sample texts will do
    void Fill(engine::Object& screen) const;
    engine::Task<> JoinClan() const;
    std::vector<GalleryMoment> Moments() const;  // call JoinClan() before showing them

private:
    std::shared_ptr<const framework::Clan> clan;
};

}  // namespace tools
