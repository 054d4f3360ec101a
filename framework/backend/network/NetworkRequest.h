#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/web/WebRequest.h"
#include "foundation/Block.h"

namespace framework {

struct NetworkFileData {
    std::string Data, Name, Mime;
};

// Create a request with make_shared, add its fields and call Start once. It lives until one of its callbacks was
// called.
class NetworkRequest : public std::enable_shared_from_this<NetworkRequest> {
public:
    NetworkRequest(std::string url, engine::Json data, foundation::FailBlock onFail);
    virtual ~NetworkRequest();

    // A null value adds nothing; a second value with the same key replaces the first.
    void AddRequestValue(const std::string& key, const engine::Json& value);
    void AddRequestValue(const std::string& key, std::string bytes, std::string name, std::string mime);
    const engine::Json& Data() const { return *data; }
    const std::map<std::string, NetworkFileData>& FilesData() const { return filesData; }

    int RequestTimeout = 10;  // seconds

    void Start();

protected:
    virtual engine::WebRequest Prepare() = 0;
    virtual void ProcessAnswer(engine::WebAnswer answer) = 0;  // the answer can still contain an error code
    // The code is an HTTP status, the server's own error code, or -1.
    virtual void ProcessError(std::int64_t code, const std::string& message);

    // Each element of a list becomes a field of its own, "ids[0]". Objects are sent as JSON text.
    std::vector<engine::WebField> TextFields() const;

    const std::string url;

private:
    std::unique_ptr<engine::Json> data;
    std::map<std::string, NetworkFileData> filesData;
    foundation::FailBlock onFail;
};

}  // namespace framework
