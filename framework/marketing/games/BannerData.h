#pragma once

#include <string>

namespace engine {
class Archive;
}

namespace framework {

// Another game of the makers.
class BannerData {
public:
    void Describe(engine::Archive& archive);

    bool IsOld() const;  // the player has looked at it; this device remembers
    void SetOld() const;

    int bannerId = 0;
    std::string name;
    std::string link;       // its page in the store
    std::string imagePath;  // where its icon is to be had
    std::string urlScheme;

private:
    std::string SeenKey() const;  // a server names the game, but none of this device's other settings
};

}  // namespace framework
