#include "services/Promotion.h"

#include "engine/picture/Picture.h"

namespace services {

Promotion::Promotion()
    : LocalService(remote::promotion),
      games{
          {"Star Farmers", "starfarmers", "#4B3F8F",
           R"(<path d="M50 12l11 25 27 3-20 18 6 27-24-14-24 14 6-27-20-18 27-3z" fill="#FFD54A" stroke="#2B1F3D" stroke-width="4"/>)"},
          {"Tiny Pirates", "tinypirates", "#2E9BB8",
           R"(<path d="M18 62h64l-12 22H30z" fill="#8A5A35" stroke="#2B1F3D" stroke-width="4"/><path d="M50 14v48M50 18l28 34H50z" fill="#FFF6E0" stroke="#2B1F3D" stroke-width="4"/>)"},
          {"Cloud Bakery", "cloudbakery", "#F09AB5",
           R"(<path d="M28 70a16 16 0 0 1 2-32 22 22 0 0 1 42-2 18 18 0 0 1 2 34z" fill="#FFFFFF" stroke="#2B1F3D" stroke-width="4"/><circle cx="50" cy="52" r="9" fill="#D98B3F" stroke="#2B1F3D" stroke-width="4"/>)"},
          {"Frost Hall", "frosthall", "#7FC4E8",
           R"(<path d="M20 84V44l30-26 30 26v40z" fill="#E9F7FF" stroke="#2B1F3D" stroke-width="4"/><path d="M40 84V62h20v22z" fill="#4B6FA5" stroke="#2B1F3D" stroke-width="4"/>)"},
      } {
    Answers(&Promotion::Tell, &Promotion::Draw);
}

static std::string Icon(const std::string& back, const std::string& shape) {
    const std::string svg =
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" rx="18" fill=")" +
        back + "\"/>" + shape + "</svg>";
    const std::vector<std::byte> png = engine::Picture::Drawn(svg, {192, 192}).Png();
    return {reinterpret_cast<const char*>(png.data()), png.size()};
}

remote::Banners Promotion::Tell(const remote::GetBanners&) {
    remote::Banners banners;
    for (const Game& game : games) {
        const int id = static_cast<int>(banners.all.size()) + 1;
        banners.all.push_back({id, Address() + "/icon?id=" + std::to_string(id), game.scheme, game.name, game.scheme});
        if (!icons.contains(id))  // drawn only once, because drawing for each request would keep all others waiting
            icons[id] = std::async(std::launch::async, Icon, game.back, game.shape);
    }
    return banners;
}

remote::Bytes Promotion::Draw(const remote::GetIcon& ask) {
    if (icons.empty())
        Tell({});
    const auto icon = icons.find(ask.id);
    if (icon == icons.end())
        throw Refusal{404, "There is no such game."};
    return {icon->second.get()};
}

}  // namespace services
