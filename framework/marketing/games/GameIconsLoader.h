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

// Callers who want the same icon share one download. Icons are also stored on the device.
class GameIconsLoader : public engine::Referable, public foundation::OperationOwner {
public:
    using Texture = std::shared_ptr<const engine::Texture>;

    struct Icon {
        Texture texture;
        bool isFresh = false;  // true: downloaded just now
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
