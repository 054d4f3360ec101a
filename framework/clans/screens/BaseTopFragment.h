#pragma once

#include "framework/clans/screens/TopSwitchController.h"
#include "framework/screens/Fragment.h"

namespace framework {
class CircleLoader;

class BaseTopFragment : public Fragment {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    BaseTop::TopSwitchController& TopSwitchController() const { return *topSwitchController; }
    bool IsCircleLoaderWork() const;
    void ShowCircleLoader();
    void HideCircleLoader();

protected:
    virtual void OnCircleLoaderShowed() {}
    virtual void SwitchTop(int index, bool force) = 0;  // force: true for the first ranking, when the screen opens

private:
    engine::Ref<BaseTop::TopSwitchController> topSwitchController;
    engine::Ref<CircleLoader> circleLoader;
};

}  // namespace framework
