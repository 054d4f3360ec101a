#pragma once

#include <memory>

#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "tests/folder/Folder.h"

namespace engine {

// A run with nothing but files, for what finds them by Files::Get().
class TestRun {
public:
    TestRun() : before(Singles::Use(&singles)) {
        singles.Put(std::make_unique<Files>(folder.path / "content", folder.path / "data", folder.path / "cache"));
    }
    TestRun(const TestRun&) = delete;
    TestRun& operator=(const TestRun&) = delete;
    ~TestRun() {
        singles.Clear();
        Singles::Use(before);
    }

    const Folder folder;
    Singles singles;

private:
    Singles* before;
};

}  // namespace engine
