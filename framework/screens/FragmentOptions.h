#pragma once

#include <any>
#include <map>
#include <string>
#include <utility>

namespace framework {

class FragmentOptions {
public:
    virtual ~FragmentOptions() = default;

    bool OpaqueControls = false;  // true: hides everything behind the fragment
    // Only for custom fragments; true: this one isn't opened while other fragments are visible.
    bool ReturnIfAlreadyShown = true;

    FragmentOptions& WithOpaqueControls() {
        OpaqueControls = true;
        return *this;
    }
    FragmentOptions& WithAlreadyShownCheckSkip() {
        ReturnIfAlreadyShown = false;
        return *this;
    }
};

class CustomFragmentOptions : public FragmentOptions {
public:
    std::map<std::string, std::any> Data;

    CustomFragmentOptions& WithData(std::map<std::string, std::any> data) {
        Data = std::move(data);
        return *this;
    }
    CustomFragmentOptions& WithOpaqueControls() {
        FragmentOptions::WithOpaqueControls();
        return *this;
    }
    CustomFragmentOptions& WithAlreadyShownCheckSkip() {
        FragmentOptions::WithAlreadyShownCheckSkip();
        return *this;
    }
};

class PanelOptions {
public:
    virtual ~PanelOptions() = default;
};

}  // namespace framework
