#pragma once

namespace framework {

// Whom the save tells what players choose.
class ISaveAnalytics {
public:
    virtual ~ISaveAnalytics() = default;
    virtual void ReportSelectedSave(bool cloudSaveIsSelect) = 0;
};

}  // namespace framework
