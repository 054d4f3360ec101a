/*
 * Downloads a URL into a cache file: Prepare picks the file's name, and ProcessAnswer passes the
 * same path to the receiver.
 */
#include "framework/backend/network/NetworkFileRequest.h"

#include <nlohmann/json.hpp>

#include "engine/data/Files.h"

namespace framework {

NetworkFileRequest::NetworkFileRequest(std::string fileNameTemplate, std::string url, OnFile onSuccess,
                                       foundation::FailBlock onFail)
    : NetworkRequest(std::move(url), {}, std::move(onFail)),
      fileNameTemplate(std::move(fileNameTemplate)),
      onSuccess(std::move(onSuccess)) {}

engine::WebRequest NetworkFileRequest::Prepare() {
    std::error_code ignored;
    // The empty path forces the first pass. If "archive_1.tmp.part" exists, the second pass tries
    // "archive_2.tmp". The template needs its {0}, because otherwise each pass would test the same
    // name.
    for (int number = 1; tempFileName.empty() || std::filesystem::exists(tempFileName.string() + ".part", ignored);
         ++number) {  // looks for a free name, because two downloads can run at the same time
        std::string name = fileNameTemplate;
        if (const std::size_t place = name.find("{0}"); place != name.npos)
            name.replace(place, 3, std::to_string(number));
        tempFileName = engine::Files::Get().Path(engine::Root::Cache, name);
    }
    // Only ".part" files count as taken, so a finished file can still have this name.
    std::filesystem::remove(tempFileName, ignored);
    return {.saveTo = tempFileName};
}

void NetworkFileRequest::ProcessAnswer(engine::WebAnswer) { onSuccess(tempFileName); }

}  // namespace framework
