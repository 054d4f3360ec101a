/*
 * Finds a game's icon in memory, on the device or on the web, in that order unless an update is
 * forced. Concurrent calls for one URL wait for the same download, which they find through
 * iconLoadingByUrl. A downloaded picture is stored on the device and later serves as the fallback
 * when a download fails.
 */
#include "framework/marketing/games/GameIconsLoader.h"

#include "engine/core/Answer.h"
#include "engine/core/InBackground.h"
#include "engine/data/Files.h"
#include "engine/picture/Texture.h"
#include "engine/web/Web.h"
#include "framework/marketing/games/BannerData.h"

namespace framework {

using engine::Files;
using engine::Picture;
using foundation::AsyncResult;
using foundation::Operation;

namespace {

// Named after the banner's id and not its URL, so a new picture for banner 12 replaces the old
// 12.png.
std::filesystem::path FileOf(int bannerId) {
    return Files::Get().Path(engine::Root::Data, "QNGamesIcons/" + std::to_string(bannerId) + ".png");
}

// Returns null for bytes that give an empty picture, so callers need just one check for both
// missing and unreadable icons.
engine::Task<GameIconsLoader::Texture> TextureOf(std::string bytes) {
    Picture picture = co_await engine::InBackground([bytes = std::move(bytes)] { return Picture::Load(bytes); });
    co_return picture.IsEmpty() ? nullptr : engine::Texture::From(std::move(picture));
}

engine::Task<GameIconsLoader::Texture> Kept(int bannerId) {
    return TextureOf(Files::Get().Read(FileOf(bannerId)).value_or(""));
}

}  // namespace

Operation<GameIconsLoader::Icon> GameIconsLoader::LoadIcon(BannerData banner, bool forceUpdate) {
    // A forced update skips the stored copy here, but may still get it below if the download
    // fails.
    if (const IconLoader& known = iconLoadingByUrl[banner.imagePath]; !known.texture && !known.loading && !forceUpdate)
        if (const Texture kept = co_await Kept(banner.bannerId))
            iconLoadingByUrl[banner.imagePath].texture = kept;
    IconLoader& icon = iconLoadingByUrl[banner.imagePath];
    if (icon.texture)
        co_return Icon{icon.texture};
    if (!icon.loading)
        icon.loading = Download(banner.imagePath, banner.bannerId);
    // Copied because the first waiter to resume clears the shared entry while others may still
    // need the operation.
    const Operation<Texture> loading = *icon.loading;
    const AsyncResult<Texture> loaded = co_await loading;
    IconLoader& now = iconLoadingByUrl[banner.imagePath];
    now.loading.reset();
    if (loaded.Success()) {
        now.texture = loaded.Result();
        co_return Icon{now.texture, true};
    }
    // This copy is not put into memory and isFresh stays false, so the caller doesn't count it as
    // an update.
    if (const Texture kept = co_await Kept(banner.bannerId))
        co_return Icon{kept};
    co_return {loaded.ErrorCodeOrDefault(), loaded.ErrorMessage()};
}

Operation<GameIconsLoader::Texture> GameIconsLoader::Download(std::string url, int bannerId) {
    constexpr int longestWait = 5;
    const auto answer = co_await engine::Answer<engine::WebAnswer>(
        [&](auto done) { engine::Web::Get().Send({.url = url, .seconds = longestWait}, std::move(done)); });
    // The answer must also decode as a picture; otherwise an error page could overwrite a good
    // stored icon.
    const Texture texture = answer.end == engine::WebEnd::Done ? co_await TextureOf(answer.body) : nullptr;
    if (!texture)
        co_return {-1, answer.error};
    Files::TryReplace(FileOf(bannerId), answer.body);
    co_return texture;
}

}  // namespace framework
