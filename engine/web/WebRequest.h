#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace engine {

struct WebField {
    std::string name, value;
    std::string type, fileName;  // only used in multipart posts
};

enum class WebKind { Get, Form, Multipart };

struct WebRequest {
    std::string url;
    WebKind kind = WebKind::Get;
    std::vector<WebField> fields;  // for a Get request, they form the query
    std::filesystem::path saveTo;  // if set, the answer's body is written to this file and not returned
    int seconds = 10;              // the limit for the whole exchange, in real time
    // Gets the progress from 0 to 1; called at most once a frame, if it has changed.
    std::function<void(float)> progress;
};

enum class WebEnd { Done, HttpError, NetworkError };

struct WebAnswer {
    WebEnd end = WebEnd::NetworkError;
    int status = -1;  // -1: no complete answer arrived; callers use this as an error code, and 0 would mean success
    std::string body, error;
    std::int64_t received = 0;
};

// Creates the answer as if a server had sent it; a status from 400 on is an error.
WebAnswer AnswerOf(int status, std::string body);

}  // namespace engine
