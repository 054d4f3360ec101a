#pragma once

namespace framework {

// Is told which save a player has chosen.
class ISaveAnalytics {
public:
    virtual ~ISaveAnalytics() = default;
    virtual void ReportSelectedSave(bool cloudSaveIsSelect) = 0;
};

}  // namespace framework
