#pragma once

#include <string>
#include <vector>

#include "remote/Command.h"

namespace remote {

// The developer's other games.
inline constexpr Service promotion{.name = "promotion"};

struct Banner {
    void Describe(engine::Archive& archive) {
        archive("banner_id", id)("img", icon)("link", link)("name", name)("url_shema", scheme);
    }

    int id = 0;
    std::string icon;
    std::string link;
    std::string name, scheme;  // scheme: the URL scheme by which a device finds the installed game
};

struct Banners {
    void Describe(engine::Archive& archive) { archive("banners", all); }

    std::vector<Banner> all;
};

struct GetBanners : Command<promotion, "banners", Banners> {
    void Describe(Form&) {}
};

struct GetIcon : Command<promotion, "icon", Bytes> {
    void Describe(Form& form) { form("id", id); }

    int id = 0;
};

}  // namespace remote
