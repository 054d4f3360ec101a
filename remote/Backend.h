#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/Entries.h"

namespace remote {

inline constexpr Service backend{.name = "backend"};

struct RequestFirstLaunch : Command<backend, "firstcheck", Nothing> {
    void Describe(Form& form) { form.SenderFacts("elk_version"); }
};

struct ContentFile {
    void Describe(engine::Archive& archive) { archive("filename", name)("hash", hash); }

    std::string name;  // the file's path below the archive's folder Resources
    std::string hash;
};

struct ContentNews {
    void Describe(engine::Archive& archive) {
        archive("version", version)("player_group", group)("zip", zip)("hash", hash)("resources_list", files);
    }

    int version = 0, group = 0;
    std::string zip;  // the address of the archive
    std::string hash;
    std::vector<ContentFile> files;
};

struct LaunchInfo {
    void Describe(engine::Archive& archive) {
        archive("need_forced_update", needForcedUpdate)("show_rating", showRating)("is_prod", isProduction);
        archive("use_local_files", useLocalFiles)("need_appinfo", needAppInfo)("time_rating_reset", timeRatingReset);
        Maybe(archive, "files", files);
    }

    bool needForcedUpdate = false, showRating = false, isProduction = true, useLocalFiles = false;
    bool needAppInfo = false;  // true: the backend doesn't know this application yet
    std::int64_t timeRatingReset = 0;
    std::optional<ContentNews> files;
};

struct Launch {
    void Describe(engine::Archive& archive) { Maybe(archive, "q", info); }

    std::optional<LaunchInfo> info;
};

struct RequestVersionCheck : Command<backend, "version/check", Launch> {
    void Describe(Form& form) {
        form("first", first)("force_files", forceFiles)("ver", contentVersion)("player_group", contentGroup);
        form.SenderFacts("elk_version zelk_key");
        form("app_id", appId);
        form.SenderFacts("udid res rev and mods");
        if (form.Reading())
            form("rev", appVersion);
    }

    // first: "1" until the backend has answered a launch check. forceFiles: "1" if the game's configuration demands it.
    std::optional<std::string> first, forceFiles;
    std::optional<int> contentVersion, contentGroup;
    std::string appId;
    std::optional<std::string> appVersion;  // only filled on arrival: the game sends it as one of its SenderFacts
};

struct SendAdditionalAppInfo : Command<backend, "appcheck", Nothing> {
    void Describe(Form& form) {
        form.SenderFacts("elk_version zelk_key");
        form("app_id", appId)("app_name", appName);
        form.SenderFacts("app_url");
    }

    std::string appId, appName;
};

struct CodeGift {
    void Describe(engine::Archive& archive) { archive("action_data", data); }

    engine::Json data;  // each ICodesAdapter applies the part that it knows
};

struct RequestRedeemCode : Command<backend, "code/use", CodeGift> {
    void Describe(Form& form) {
        form.SenderFacts("elk_version zelk_key app_id");
        form("udid", deviceId)("code", code)("use", use);
    }

    std::string deviceId, code;
    // How often this save has already used the code. The same number brings the same gift again, because the first
    // answer may have been lost.
    int use = 0;
};

struct Agreement {
    void Describe(engine::Archive& archive) { archive("status", status); }

    int status = 0;
};

struct RequestPrivacyPolicyAgreement : Command<backend, "privacy/agreement", Agreement> {
    void Describe(Form& form) {
        form.SenderFacts("elk_version");
        form("country", country)("game_player_id", playerId);
        form.SenderFacts("zelk_key app_id");
        form("udid", deviceId);
        form.Need(deviceId);
        // Signed as one text: an empty text can't be signed, and playerId is empty on the first start.
        form.Sign(deviceId + playerId);
    }

    std::string country, playerId, deviceId;
};

struct OfferSignature {
    void Describe(engine::Archive& archive) { archive.Any(response); }

    engine::Json response;  // the signature for a discount
};

struct RequestOffersInfo : Command<backend, "billing/offersignature", OfferSignature> {
    static constexpr int seconds = 30;

    void Describe(Form& form) {
        form.SenderFacts("elk_version app_id zelk_key");
        form("udid", deviceId)("user_name", userName);
        form.Sign(deviceId);
        form("offers", offers);
    }

    std::string deviceId, userName;
    std::map<std::string, std::string> offers;
};

}  // namespace remote
