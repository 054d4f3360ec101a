#include "framework/clans/screens/SupportFragment.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Device.h"
#include "engine/phone/GamesService.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/EmailUtils.h"
#include "foundation/NativeUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"

namespace framework {

using foundation::NativeUtils::GetBundleVersion;

void SupportFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Player/Amount", playerIdText).Needs("Version/Amount", gameVersionText);
    archive.Needs("System/Title", osVersionLabel).Needs("System/Amount", osVersionText);
    archive.Needs("Cloud/Title", cloudNameLabel).Needs("Cloud/Amount", cloudSaveText);
    archive.Needs("Device/Amount", deviceModelText).Needs("Write", supportButton);
    archive.Needs("Group", vkGroup).Needs("Group/Text", vkGroupLinkText).Needs("Group/Button", vkButton);
    archive.Needs("Mail/Text", mailLinkText).Needs("Mail/Button", mailButton);
}

void SupportFragment::OnStart() {
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    const engine::TextTable& texts = engine::TextTable::Get();
    const engine::DeviceData device = engine::Device::Get().Data();
    osVersionLabel->text = texts.Find("CLANS_SUPPORT_ANDROID_VERSION");
    cloudNameLabel->text = texts.Find("CLANS_SUPPORT_ANDROID_CLOUD_SAVE");
    const auto* save = QNGC::Feature<SaveFeature>();
    const bool isSafe = save && save->ConnectionStatus() == SaveConnectionStatus::Connected &&
                        engine::GamesService::Get().IsElsewhere();
    cloudSaveText->text = isSafe ? texts.Find("SAFE_IN_THE_CLOUD") : "-";
    playerIdText->text = texts.Find("CLANS_DEFAULT_NICK") + "#" + core.PlayerId();
    gameVersionText->text = device.version + " (" + GetBundleVersion() + ")";
    osVersionText->text = foundation::NativeUtils::GetOSVersion();
    deviceModelText->text = device.model;
    const std::string& link = core.VkSupportLink();
    vkGroup->SetActive(!link.empty());
    vkGroupLinkText->text = link.substr(link.starts_with("https://") ? 8 : 0);
    mailLinkText->text = core.SupportMail();
    supportButton->onClick.Connect(this, &SupportFragment::SendMail);
    mailButton->onClick.Connect(this, &SupportFragment::SendMail);
    vkButton->onClick.Connect(this, &SupportFragment::OpenVK);
}

void SupportFragment::SendMail() {
    const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
    foundation::EmailUtils::SendMailByUrl(playerIdText->text, {}, core.SupportMail(), core.SupportMailSubject());
}

void SupportFragment::OpenVK() {
    const std::string& link = QNGC::Feature<CoreDefaultsFeature>()->VkSupportLink();
    foundation::NativeUtils::OpenUrl(link, link);
}

}  // namespace framework
