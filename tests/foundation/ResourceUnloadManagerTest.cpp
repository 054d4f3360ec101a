#include <gtest/gtest.h>

#include "engine/assets/AssetKinds.h"
#include "engine/assets/Assets.h"
#include "foundation/ResourceUnloadManager.h"
#include "tests/stage/Stage.h"

namespace foundation {
namespace {

struct Poem {};

TEST(ResourceUnloadManagerTest, UnloadsOnlyWhenNobodyIsLoading) {
    engine::AssetKinds::Get().Add<Poem>({.name = "a poem", .endings = {".poem"}, .read = [](const engine::AssetFile&) {
                                             return std::make_shared<Poem>();
                                         }});
    const engine::TempFolder content;
    content.Write("spring.poem", "");
    engine::Stage stage({.content = content.Path()});
    const auto isLoaded = [&] {
        stage.Frames(3);
        return engine::Assets::Get().Held<Poem>("spring") != nullptr;
    };

    const engine::Referable first;
    auto second = std::make_unique<engine::Referable>();
    engine::Assets::Get().LoadNow<Poem>("spring");
    EXPECT_TRUE(isLoaded()) << "nobody asked";

    ResourceUnloadManager::BlockUnload(nullptr);
    ResourceUnloadManager::BlockUnload(&first);
    ResourceUnloadManager::BlockUnload(&first);
    ResourceUnloadManager::BlockUnload(second.get());
    ResourceUnloadManager::RequestUnload();
    ResourceUnloadManager::UnblockUnload(&first);
    EXPECT_TRUE(isLoaded());
    second.reset();
    ResourceUnloadManager::RequestUnload();
    EXPECT_FALSE(isLoaded()) << "a destroyed blocker no longer counts";

    engine::Assets::Get().LoadNow<Poem>("spring");
    ResourceUnloadManager::BlockUnload(&first);
    ResourceUnloadManager::UnblockUnload(&first);
    EXPECT_TRUE(isLoaded()) << "the last request was carried out";
}

}  // namespace
}  // namespace foundation
