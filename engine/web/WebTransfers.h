/*
 * Owns the transfers under way and the curl multi handle that drives them; they only advance while
 * Step is called repeatedly.
 */
#pragma once

#include <curl/curl.h>
#include <map>
#include <memory>

#include "engine/web/WebTransfer.h"

namespace engine {

class WebTransfers {
public:
    WebTransfers();
    WebTransfers(const WebTransfers&) = delete;
    WebTransfers& operator=(const WebTransfers&) = delete;
    ~WebTransfers();

    void Add(std::unique_ptr<WebTransfer> transfer);
    void Remove(const WebTransfer* transfer);
    void Step();

private:
    CURLM* handle;
    // The key is the transfer's own handle, by which curl reports its end.
    std::map<CURL*, std::unique_ptr<WebTransfer>> running;
};

}  // namespace engine
