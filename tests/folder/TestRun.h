#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"

namespace engine {

// Creates only the files of a run, for code that uses Files::Get() but needs no App.
class TestRun {
public:
    // `shipped` is the content folder. If it is empty, tests write their own into `folder`/content.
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
