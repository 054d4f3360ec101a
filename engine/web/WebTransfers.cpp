/*
 * Runs transfers side by side on one curl multi handle. Add takes ownership, each Step moves the
 * transfers on without waiting, and a finished one is ended and then destroyed.
 */
#include "engine/web/WebTransfers.h"

#include <utility>

#include "engine/base/Error.h"

namespace engine {

WebTransfers::WebTransfers() {
    // Static, so that curl's global setup runs once however many of these objects are created.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    handle = ready == CURLE_OK ? curl_multi_init() : nullptr;
    if (!handle)
        throw Error("The web client does not start.");
    constexpr long mostConnections = 4;  // to one server; further requests wait
    curl_multi_setopt(handle, CURLMOPT_MAX_HOST_CONNECTIONS, mostConnections);
}

WebTransfers::~WebTransfers() {
    // Curl wants the easy handles removed before they are cleaned up, and the multi handle cleaned
    // up last.
    for (const auto& [easy, transfer] : running)
        curl_multi_remove_handle(handle, easy);
    running.clear();
    curl_multi_cleanup(handle);
}

void WebTransfers::Add(std::unique_ptr<WebTransfer> transfer) {
    CURL* easy = transfer->Handle();
    running[easy] = std::move(transfer);
    curl_multi_add_handle(handle, easy);
}

void WebTransfers::Remove(const WebTransfer* transfer) {
    curl_multi_remove_handle(handle, transfer->Handle());
    running.erase(transfer->Handle());
}

void WebTransfers::Step() {
    int active = 0;
    curl_multi_perform(handle, &active);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(handle, &left)) {
        if (message->msg != CURLMSG_DONE)
            continue;
        // Copied now, because the message is no longer valid once its handle is removed.
        const CURLcode result = message->data.result;
        WebTransfer& transfer = *running.at(message->easy_handle);
        transfer.End(result);
        Remove(&transfer);
    }
}

}  // namespace engine
