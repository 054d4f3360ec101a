#pragma once

#include <curl/curl.h>
#include <functional>
#include <string>

#include "engine/web/WebBody.h"
#include "engine/web/WebRequest.h"

namespace engine {

// Services that players run for themselves and their friends.
struct OwnServices {
    std::string host;
    std::string seal;  // the fingerprint of their public key; empty: the connection isn't encrypted
};

class WebTransfer {
public:
    static bool MayAsk(const std::string& url);  // true for https; on this machine also for http

    WebTransfer(const WebRequest& request, const OwnServices& services, std::function<void(WebAnswer)> done);
    WebTransfer(const WebTransfer&) = delete;
    WebTransfer& operator=(const WebTransfer&) = delete;
    ~WebTransfer();

    CURL* Handle() const { return handle; }
    float Progress() const;  // from 0 to 1
    void End(CURLcode result);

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
