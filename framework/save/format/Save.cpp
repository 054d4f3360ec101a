#include "framework/save/format/Save.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "foundation/Logger.h"
#include "foundation/Protected.h"

namespace framework {

using engine::Json;
using engine::JsonView;

namespace {
constexpr const char *tag = "Save", *metaKey = "save_meta", *serviceMetaKey = "service_meta";
}

void SaveMetaInfo::Describe(engine::Archive& archive) {
    archive("save_time", SaveTime)("cloud_save_timer", CloudSaveTimer);
    if (archive.Reading() || !PlayerId.empty())
        archive("player_id", PlayerId);
}

Save::Save(Json data, SaveMetaInfo metaInfo)
    : data(std::make_shared<const Json>(std::move(data))), metaInfo(std::move(metaInfo)) {}

Save::Save(std::string_view text) {
    Json tree;
    try {
        tree = engine::ParseJson(text, "a save of " + std::to_string(text.size()) + " bytes");
        if (const JsonView meta = JsonView(tree)[metaKey]; meta.IsObject())
            engine::ReadRecord(meta, metaInfo.emplace(), metaKey);
    } catch (const std::exception& error) {
        foundation::Logger::Warning(tag, error.what());
        metaInfo.reset();
        valid = !tree.is_null();
    }
    serviceMetaInfo = std::make_shared<const Json>(JsonView(tree)[serviceMetaKey].Tree());
    data = std::make_shared<const Json>(std::move(tree));
}

std::optional<SaveMetaInfo> Save::RestoreMetaFromSave() const {
    const JsonView from(*data);
    const auto timer = static_cast<float>(from["cst"].Double());
    if (from["saveTime"].Exists())
        return SaveMetaInfo{.SaveTime = from["saveTime"].Long(), .CloudSaveTimer = timer};
    foundation::PLong time;
    if (foundation::PLong::TryParse(from["ftrs"]["chrnmtr"]["tt"].Text(), time))
        return SaveMetaInfo{.SaveTime = static_cast<std::int64_t>(time), .CloudSaveTimer = timer};
    return {};
}

Save Save::ExtendWithServiceMetaInfo(Json serviceInfo) const {
    Save extended = *this;
    extended.serviceMetaInfo = std::make_shared<const Json>(std::move(serviceInfo));
    return extended;
}

const Json& Save::ServiceMetaInfo() const { return serviceMetaInfo ? *serviceMetaInfo : JsonView().Tree(); }

Json Save::BuildJson() const {
    Json document = *data;
    if (const std::optional<SaveMetaInfo> meta = SaveMetaInfoOrFallback())
        document[metaKey] = engine::WriteRecord(*meta);
    if (serviceMetaInfo && !serviceMetaInfo->is_null())
        document[serviceMetaKey] = *serviceMetaInfo;
    return document;
}

std::string Save::AsString() const { return engine::WriteJson(BuildJson()); }

}  // namespace framework
