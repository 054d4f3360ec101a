#pragma once

#include <future>
#include <map>
#include <string>
#include <vector>

#include "remote/Promotion.h"
#include "services/LocalService.h"

namespace services {

// Knows the makers' other games, and draws their icons.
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
        std::string back;   // its icon's colour: "#3E7BD6"
        std::string shape;  // and what is drawn on it: the inside of an SVG of 100 x 100
    };
    std::vector<Game> games;

private:
    std::map<int, std::shared_future<std::string>> icons;  // drawn beside the main thread, once they are told of
};

}  // namespace services
