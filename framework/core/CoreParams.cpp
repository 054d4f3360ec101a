#include "framework/core/CoreParams.h"

#include "engine/data/JsonView.h"
#include "foundation/DateUtils.h"

namespace framework {

CoreParams::CoreParams(const engine::Json& file) {
    const engine::JsonView from(file);
    appStoreLink = from["android_app_store_link"].Text();
    devStoreId = from["android_dev_store_id"].Text();
    privacyUrl = from["privacy_url"].Text();
    termsUrl = from["terms_url"].Text();
    privacyPartnersUrl = from["privacy_partners_url"].Text();
    supportMail = from["mail_support"].Text();
    supportMailSubject = from["mail_support_subject"].Text();
    vkSupportLink = from["vk_support_link"].Text();
    discordLink = from["discord_link"].Text();
    shareLink = from["share_url"].Text();
    shareLinkRu = from["share_url_ru"].Text();
    cloudSaveTime = from["cloud_save_time"].Long();
    qnGamesTimeToLive = from["qngames_time_to_live"].Long(
        from["time_between_qngames_icon_updates"].Long(foundation::DateUtils::SecondsInWeek));
    sessionOfflineTime = from["session_offline_time"].Long();
    for (const auto& [index, country] : from["included_countries"].Items())
        countries.push_back(country.Text());
}

}  // namespace framework
