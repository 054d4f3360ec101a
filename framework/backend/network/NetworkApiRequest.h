#pragma once

#include "framework/backend/network/NetworkRequest.h"

namespace framework {

// Posts its fields as a form. The server must answer {"error_code": 0, "response": ...}, or an error code and
// "error_msg".
class NetworkApiRequest : public NetworkRequest {
public:
    using OnSuccess = foundation::Block<const engine::Json&>;

    NetworkApiRequest(std::string url, engine::Json data, OnSuccess onSuccess, foundation::FailBlock onFail)
        : NetworkRequest(std::move(url), std::move(data), std::move(onFail)), onSuccess(std::move(onSuccess)) {}

protected:
    engine::WebRequest Prepare() override;
    void ProcessAnswer(engine::WebAnswer answer) override;

private:
    const OnSuccess onSuccess;
};

class NetworkGetRequest : public NetworkApiRequest {
public:
    using NetworkApiRequest::NetworkApiRequest;

protected:
    engine::WebRequest Prepare() override { return {.fields = TextFields()}; }
};

// Posts a form, and returns the whole body of the answer.
class NetworkBytesRequest : public NetworkApiRequest {
public:
    using OnBytes = foundation::Block<std::string>;

    NetworkBytesRequest(std::string url, engine::Json data, OnBytes onBytes, foundation::FailBlock onFail)
        : NetworkApiRequest(std::move(url), std::move(data), {}, std::move(onFail)), onBytes(std::move(onBytes)) {}

protected:
    void ProcessAnswer(engine::WebAnswer answer) override;

private:
    const OnBytes onBytes;
};

}  // namespace framework
