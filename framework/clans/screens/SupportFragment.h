#pragma once

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class SupportFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::Support; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SendMail();
    void OpenVK();

private:
    engine::Ref<engine::Text> osVersionLabel, playerIdText, gameVersionText, osVersionText, deviceModelText;
    engine::Ref<engine::Text> vkGroupLinkText, mailLinkText, cloudNameLabel, cloudSaveText;
    engine::Ref<engine::Button> supportButton, vkButton, mailButton;
    engine::Ref<engine::Object> vkGroup;
};

}  // namespace framework
