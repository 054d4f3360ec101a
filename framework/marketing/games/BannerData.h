#pragma once

#include <string>

namespace engine {
class Archive;
}

namespace framework {

// Describes another game of the developers.
class BannerData {
public:
    void Describe(engine::Archive& archive);

    bool IsOld() const;  // true: on this device, the player has tapped the game's card before
    void SetOld() const;

    int bannerId = 0;
    std::string name;
    std::string link;
    std::string imagePath;  // the address of the game's icon
    std::string urlScheme;

private:
    // The key under which this device remembers the tap. Its fixed beginning keeps the server that sends urlScheme from
    // choosing the key of another setting.
    std::string SeenKey() const;
};

}  // namespace framework
