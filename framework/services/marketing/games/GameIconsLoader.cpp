/*
 * Finds a banner's icon in memory, then on disk, then on the web, and keeps what it finds. Memory
 * is keyed by the image's address and disk by the banner's id. Callers who want the same address
 * during a download share that one operation.
 */
#include "framework/services/marketing/games/GameIconsLoader.h"

#include "engine/core/Answer.h"
#include "engine/data/Files.h"
#include "engine/picture/Texture.h"
#include "engine/web/Web.h"
#include "framework/services/marketing/games/BannerData.h"

namespace framework {

using engine::Files;
using engine::Picture;
using foundation::AsyncResult;
using foundation::Operation;

namespace {

std::filesystem::path FileOf(int bannerId) {
    return Files::Get().Path(engine::Root::Data, "QNGamesIcons/" + std::to_string(bannerId) + ".png");
}

GameIconsLoader::Texture TextureOf(const std::string& bytes) {  // none for what is no picture
    Picture picture = Picture::Load(bytes);
    return picture.IsEmpty() ? nullptr : engine::Texture::From(std::move(picture));
}

}  // namespace

Operation<GameIconsLoader::Icon> GameIconsLoader::LoadIcon(BannerData banner, bool forceUpdate) {
    IconLoader& icon = iconLoadingByUrl[banner.imagePath];
    // forceUpdate skips only this read from disk; a texture already in memory is still returned
    // below.
    if (!icon.texture && !icon.loading && !forceUpdate)
        icon.texture = TextureOf(Files::Get().Read(FileOf(banner.bannerId)).value_or(""));
    if (icon.texture)
        co_return Icon{icon.texture};
    if (!icon.loading)
        icon.loading = Download(banner.imagePath, banner.bannerId);
    // A copy, because the first caller to wake resets the shared entry while others may still be
    // waiting on the same download.
    const Operation<Texture> loading = *icon.loading;
    const AsyncResult<Texture> loaded = co_await loading;
    // Looked up afresh, since other calls may have changed the map during the wait.
    IconLoader& now = iconLoadingByUrl[banner.imagePath];
    now.loading.reset();
    if (loaded.Success()) {
        now.texture = loaded.Result();
        co_return Icon{now.texture, true};
    }
    // After a failed download an older file is better than no icon, even when forceUpdate had
    // passed it by.
    if (const Texture kept = TextureOf(Files::Get().Read(FileOf(banner.bannerId)).value_or("")))
        co_return Icon{kept};
    co_return {loaded.ErrorCodeOrDefault(), loaded.ErrorMessage()};
}

Operation<GameIconsLoader::Texture> GameIconsLoader::Download(std::string url, int bannerId) {
    constexpr int longestWait = 5;
    const auto answer = co_await engine::Answer<engine::WebAnswer>(
        [&](auto done) { engine::Web::Get().Send({.url = url, .seconds = longestWait}, std::move(done)); });
    // A finished request whose body is no picture counts as a failure too, so it never replaces a
    // good file on disk.
    const Texture texture = answer.end == engine::WebEnd::Done ? TextureOf(answer.body) : nullptr;
    if (!texture)
        co_return {-1, answer.error};
    Files::TryReplace(FileOf(bannerId), answer.body);
    co_return texture;
}

}  // namespace framework
