/*
 * Registers two kinds of asset: records, built from JSON as the class that the data names, and
 * plain text. Both take .json files, so the type asked for decides how such a file is read.
 */
#include "engine/assets/Classes.h"

#include <nlohmann/json.hpp>

#include "engine/assets/AssetKinds.h"
#include "engine/assets/Record.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"

namespace engine {

namespace {

std::shared_ptr<const Record> ReadRecordFile(const AssetFile& file) {
    const Json data = ParseJson(file.bytes, file.name);
    std::unique_ptr<Record> record;
    JsonReader reader(data, file.name);
    reader.Any(record);
    if (!record)
        reader.Fail("the file is empty");
    // Set after reading, so the file decides the name: "units/orc" gives "orc".
    record->name = file.address.substr(file.address.rfind('/') + 1);
    return record;
}

}  // namespace

void RegisterAssets() {
    AssetKinds::Get()
        .Add<Record>({"record", {".json", ".asset"}, ReadRecordFile})
        .Add<std::string>({"text",
                           {".txt", ".json", ".csv", ".xml", ".md"},
                           [](const AssetFile& file) { return std::make_shared<const std::string>(file.bytes); },
                           true});
}

}  // namespace engine
