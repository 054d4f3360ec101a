#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/assets/Classes.h"
#include "engine/base/Classes.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

class Seasons : public BundleMetaConfiguration {
public:
    void Describe(engine::Archive& archive) override { archive("bundles", bundles); }
    std::vector<BundleInfo> GenerateAllBundleInfoList() const override { return bundles.AllBundleInfo(); }
    std::vector<BundleInfo> GenerateBundleInfoToCacheList() const override { return bundles.AllBundleInfo(); }
    std::shared_ptr<const BundleMetaConfiguration> ApplyPatch(const engine::Json& node) const override {
        auto patched = std::make_shared<Seasons>(*this);
        patched->bundles.ApplyPatch(node);
        return patched;
    }

private:
    BundleConfiguration bundles;
};

TEST(BundlerManagerTest, TheServerDecidesWhichBundleIsUsed) {
    engine::RegisterAssets();
    engine::Classes::Get().Add<BundleConfiguration, engine::Record>("BundleConfiguration");
    const engine::TempFolder content;
    content.Write("summer/greeting.txt", "Sun");
    content.Write("winter/greeting.txt", "Snow");
    content.Write("winter/sledges.json", R"({"type": "BundleConfiguration", "allBundleInfo": "many"})");
    engine::Stage stage({.content = content.Path()});
    auto* bundler = engine::NewObject("Bundler")->Add<BundlerManager>();
    bundler->ApplyPatch({{"data", engine::Json::array()}});
    EXPECT_FALSE(bundler->ConfigurationExists()) << "a game without bundles stays so";

    const auto shipped = std::make_shared<const Seasons>();
    bundler->configuration = shipped;
    BundlerManager::BundlePointer bundle;
    const auto use = [&](const char* folder) {
        bundler->ApplyPatch({{"data", {{{"id", 1}, {"name", "season"}, {"is_local", true}, {"local_path", folder}}}}});
        const std::vector<BundleInfo> all = bundler->configuration->GenerateAllBundleInfoList();
        ASSERT_EQ(all.size(), 1);
        bool answered = false;
        bundler->LoadAssetBundle(all.front(), [&](BundlerManager::BundlePointer loaded) {
            bundle = std::move(loaded);
            answered = true;
        });
        EXPECT_TRUE(stage.Until([&] { return answered; }));
    };
    const auto greeting = [&] {
        std::string text = "no answer";
        bundler->LoadAsset<std::string>(
            bundle, "Greeting", [&](const engine::Asset<std::string>& asset) { text = asset ? *asset : "none"; });
        return text;
    };
    EXPECT_EQ(greeting(), "none") << "no bundle yet";
    use("summer");
    EXPECT_EQ(greeting(), "Sun");
    use("winter");
    EXPECT_EQ(greeting(), "Snow");
    EXPECT_TRUE(shipped->GenerateAllBundleInfoList().empty()) << "others hold it, too";

    std::vector<int> counts;
    bundler->OnCachingStateChanged.Connect(
        bundler, [&](bool, const std::string&) { counts.push_back(bundler->CacheItemCount()); });
    bundler->PrepareCache();
    EXPECT_TRUE(stage.Until([&] { return bundler->CachePrepared(); }));
    EXPECT_THAT(counts, testing::ElementsAre(1, 1)) << "at the start and at the end";
    EXPECT_EQ(bundler->CacheItemCount(), 0);

    int answers = 0;
    for (const char* name : {"sledges", "skates"})
        bundler->LoadAsset<engine::Record>(bundle, name,
                                           [&](const engine::Asset<engine::Record>& asset) { answers += !asset; });
    EXPECT_EQ(answers, 2);
    EXPECT_THAT(stage.TakeErrors(), testing::ElementsAre(testing::HasSubstr("allBundleInfo")));
}

}  // namespace
}  // namespace framework
