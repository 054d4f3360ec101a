#pragma once

#include <filesystem>

#include "framework/backend/network/NetworkRequest.h"

namespace framework {

// Downloads a temporary file, which the receiver must delete. A failed download leaves no file.
class NetworkFileRequest : public NetworkRequest {
public:
    using OnFile = foundation::Block<const std::filesystem::path&>;

    // fileNameTemplate: "archive_{0}.tmp", with the first free number in place of {0}
    NetworkFileRequest(std::string fileNameTemplate, std::string url, OnFile onSuccess, foundation::FailBlock onFail);

protected:
    engine::WebRequest Prepare() override;
    void ProcessAnswer(engine::WebAnswer answer) override;

private:
    const std::string fileNameTemplate;
    const OnFile onSuccess;
    std::filesystem::path tempFileName;
};

}  // namespace framework
