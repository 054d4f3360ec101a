#pragma once

#include <curl/curl.h>
#include <functional>
#include <string>

#include "engine/web/WebBody.h"
#include "engine/web/WebRequest.h"

namespace engine {

// Services that a player runs for himself and his friends.
struct OwnServices {
    std::string host;
    std::string seal;  // see Web::seal; empty: the connection isn't encrypted
};

// One request to a real server, and its answer.
class WebTransfer {
public:
    static bool MayAsk(const std::string& url);  // true: the address is encrypted, or on this machine

    WebTransfer(const WebRequest& request, const OwnServices& services, std::function<void(WebAnswer)> done);
    WebTransfer(const WebTransfer&) = delete;
    WebTransfer& operator=(const WebTransfer&) = delete;
    ~WebTransfer();

    CURL* Handle() const { return handle; }
    float Progress() const;     // 0 to 1
    void End(CURLcode result);  // calls `done`

private:
    static std::size_t Receive(char* bytes, std::size_t size, std::size_t count, void* self);
    static int BeforeAsking(void* self, char* address, char* ownAddress, int port, int ownPort);

    CURL* handle;
    curl_mime* multipart = nullptr;
    curl_slist* headers = nullptr;
    WebBody body;
    std::function<void(WebAnswer)> done;
    char error[CURL_ERROR_SIZE] = "";
};

}  // namespace engine
