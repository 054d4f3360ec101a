#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace engine {

struct WebField {
    std::string name, value;
    std::string type, fileName;  // only in multipart posts
};

enum class WebKind { Get, Form, Multipart };

struct WebRequest {
    std::string url;
    WebKind kind = WebKind::Get;
    std::vector<WebField> fields;         // Get: the query
    std::filesystem::path saveTo;         // set: the body goes into this file, not into the answer
    int seconds = 10;                     // for the whole exchange, in real time
    std::function<void(float)> progress;  // 0 to 1, when it has changed, once a frame at most
};

enum class WebEnd { Done, HttpError, NetworkError };

struct WebAnswer {
    WebEnd end = WebEnd::NetworkError;
    int status = -1;  // stays so unless a server answered: no failure carries the success code 0
    std::string body, error;
    std::int64_t received = 0;
};

WebAnswer AnswerOf(int status, std::string body);  // as any server's answer is read: 400 and above is an error

}  // namespace engine
