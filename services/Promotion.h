#pragma once

#include <future>
#include <map>
#include <string>
#include <vector>

#include "remote/Promotion.h"
#include "services/LocalService.h"

namespace services {

// Advertises the developer's other games, and draws their icons.
class Promotion : public LocalService {
public:
    Promotion();
    void Describe(engine::Archive& archive) override { archive("games", games); }

    remote::Banners Tell(const remote::GetBanners& ask);
    remote::Bytes Draw(const remote::GetIcon& ask);

    struct Game {
        void Describe(engine::Archive& archive) {
            archive("name", name)("scheme", scheme)("back", back)("shape", shape);
        }

        std::string name, scheme;
        std::string back;   // the icon's background colour, such as "#3E7BD6"
        std::string shape;  // the drawing on the icon: the contents of an SVG of 100 x 100
    };
    std::vector<Game> games;

private:
    // drawn in another thread as soon as a game asks for the list
    std::map<int, std::shared_future<std::string>> icons;
};

}  // namespace services
