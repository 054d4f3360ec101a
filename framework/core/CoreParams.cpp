#include "framework/core/CoreParams.h"

#include "engine/base/Archive.h"

namespace framework {

void CoreParams::Describe(engine::Archive& archive) {
    archive("android_app_store_link", appStoreLink)("android_dev_store_id", devStoreId)("privacy_url", privacyUrl);
    archive("terms_url", termsUrl)("privacy_partners_url", privacyPartnersUrl);
    archive("mail_support", supportMail)("mail_support_subject", supportMailSubject);
    archive("vk_support_link", vkSupportLink)("discord_link", discordLink);
    archive("share_url", shareLink)("share_url_ru", shareLinkRu)("cloud_save_time", cloudSaveTime);
    archive("time_between_qngames_icon_updates", qnGamesTimeToLive)("qngames_time_to_live", qnGamesTimeToLive);
    archive("session_offline_time", sessionOfflineTime)("included_countries", countries);
}

}  // namespace framework
