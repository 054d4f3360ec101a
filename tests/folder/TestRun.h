#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"

namespace engine {

// Takes the place of an App in tests that need Files::Get() but no scenes.
class TestRun {
public:
    // `shipped` is the content folder. Without it, tests write their own content into `folder`/content.
    explicit TestRun(const std::filesystem::path& shipped = {}) : before(Singles::Use(&singles)) {
        const std::filesystem::path content = shipped.empty() ? folder.Path() / "content" : shipped;
        singles.Put(std::make_unique<Files>(content, folder.Path() / "data", folder.Path() / "cache"));
    }
    TestRun(const TestRun&) = delete;
    TestRun& operator=(const TestRun&) = delete;
    ~TestRun() {
        singles.Clear();
        Singles::Use(before);
    }

    const TempFolder folder;
    Singles singles;

private:
    Singles* before;
};

}  // namespace engine
