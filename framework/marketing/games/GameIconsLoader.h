#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/Referable.h"
#include "foundation/Operation.h"

namespace engine {
class Texture;
}

namespace framework {
class BannerData;

// Fetches each icon once, however many ask for it, and keeps it on the device.
class GameIconsLoader : public engine::Referable, public foundation::OperationOwner {
public:
    using Texture = std::shared_ptr<const engine::Texture>;

    // isFresh: it was fetched just now. A kept one is shown also when a newer one cannot be had.
    struct Icon {
        Texture texture;
        bool isFresh = false;
    };
    foundation::Operation<Icon> LoadIcon(BannerData banner, bool forceUpdate);

private:
    struct IconLoader {
        Texture texture;
        std::optional<foundation::Operation<Texture>> loading;
    };

    foundation::Operation<Texture> Download(std::string url, int bannerId);

    std::map<std::string, IconLoader> iconLoadingByUrl;
};

}  // namespace framework
