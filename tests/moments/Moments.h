#pragma once

#include <cstddef>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/data/TempFolder.h"

namespace engine {

// Records each state in which a killed game could leave its folder, until Stop or the destructor.
class Moments {
public:
    // `isTold` returns true once a service has heard of the change that the test makes.
    explicit Moments(std::filesystem::path folder, std::function<bool()> isTold = {});
    Moments(const Moments&) = delete;
    Moments& operator=(const Moments&) = delete;
    ~Moments();

    void Stop();
    std::size_t Count() const { return states.size(); }
    std::filesystem::path At(std::size_t moment) const { return kept.Path() / std::to_string(moment); }
    void GoBackTo(std::size_t moment) const;
    // False: no service can have heard of that change yet.
    bool MayBeTold(std::size_t moment) const { return moment + 1 >= told.size() || told[moment + 1]; }

private:
    void Keep();

    const std::filesystem::path folder;
    const TempFolder kept;
    const std::function<bool()> isTold;
    std::vector<std::string> states;
    std::vector<bool> told;
};

// While this object exists, files can't be saved, as on a full disk.
class FullDisk {
public:
    FullDisk();
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;
    ~FullDisk();
};

}  // namespace engine
