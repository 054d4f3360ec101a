#pragma once

#include <cstddef>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/data/TempFolder.h"

namespace engine {

// While it lives, it keeps each state in which a killed game would leave its folder.
class Moments {
public:
    // isTold: has somebody else, who keeps what he hears, heard of it by now?
    explicit Moments(std::filesystem::path folder, std::function<bool()> isTold = {});
    Moments(const Moments&) = delete;
    Moments& operator=(const Moments&) = delete;
    ~Moments();

    void Stop();  // nothing more counts
    std::size_t Count() const { return states.size(); }
    std::filesystem::path At(std::size_t moment) const { return kept.Path() / std::to_string(moment); }
    void GoBackTo(std::size_t moment) const;  // the folder is as it was then
    bool MayBeTold(std::size_t moment) const { return moment + 1 >= told.size() || told[moment + 1]; }

private:
    void Keep();

    const std::filesystem::path folder;
    const TempFolder kept;
    const std::function<bool()> isTold;
    std::vector<std::string> states;
    std::vector<bool> told;  // when each of them began
};

// For as long as it lives, nothing more can be written to any disk.
class FullDisk {
public:
    FullDisk();
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;
    ~FullDisk();
};

}  // namespace engine
