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

// One file of a multipart form.
struct NetworkFileData {
    std::string Data, Name, Mime;
};

// A question to a server. It is made shared, given its fields, started once, and lives until exactly one of its
// callbacks was called.
class NetworkRequest : public std::enable_shared_from_this<NetworkRequest> {
public:
    NetworkRequest(std::string url, engine::Json data, foundation::FailBlock onFail);
    virtual ~NetworkRequest();

    // A missing value (null) adds nothing; the same key again replaces the first.
    void AddRequestValue(const std::string& key, const engine::Json& value);
    void AddRequestValue(const std::string& key, std::string bytes, std::string name, std::string mime);
    const engine::Json& Data() const { return *data; }
    const std::map<std::string, NetworkFileData>& FilesData() const { return filesData; }

    int RequestTimeout = 10;  // seconds

    void Start();

protected:
    virtual engine::WebRequest Prepare() = 0;
    virtual void ProcessAnswer(engine::WebAnswer answer) = 0;  // of a server that said yes
    virtual void ProcessError(std::int64_t code,
                              const std::string& message);  // an HTTP status, the server's own, or -1

    // Lists become one field for each item, "ids[0]"; objects their JSON text.
    std::vector<engine::WebField> TextFields() const;

    const std::string url;

private:
    std::unique_ptr<engine::Json> data;
    std::map<std::string, NetworkFileData> filesData;
    foundation::FailBlock onFail;
};

}  // namespace framework
