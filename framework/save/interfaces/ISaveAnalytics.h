#pragma once

namespace framework {

class ISaveAnalytics {
public:
    virtual ~ISaveAnalytics() = default;
    virtual void ReportSelectedSave(bool cloudSaveIsSelect) = 0;
};

}  // namespace framework
