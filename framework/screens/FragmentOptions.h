#pragma once

#include <any>
#include <map>
#include <string>
#include <utility>

namespace framework {

// How a fragment is opened. Derived classes hold what single fragments want to know.
class FragmentOptions {
public:
    virtual ~FragmentOptions() = default;

    bool OpaqueControls = false;       // nothing of what lies behind can be seen
    bool ReturnIfAlreadyShown = true;  // custom fragments: not on top of others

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

// What a panel is told when it opens.
class PanelOptions {
public:
    virtual ~PanelOptions() = default;
};

}  // namespace framework
