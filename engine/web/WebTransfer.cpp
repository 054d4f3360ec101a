/*
 * Carries out one HTTP exchange with curl's easy interface. The constructor turns the request into
 * curl options, and the owner of the transfer then runs its handle; meanwhile curl calls
 * BeforeAsking before it sends a request and Receive for each piece of the body. End turns curl's
 * result into a WebAnswer and passes it to the callback. Curl holds pointers to this object and
 * its error buffer, so both must stay in place until the handle is cleaned up.
 */
#include "engine/web/WebTransfer.h"

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/web/UrlEscape.h"
#include "engine/web/Web.h"

namespace engine {

namespace {

std::string Encoded(const std::vector<WebField>& fields) {
    std::string form;
    for (const WebField& field : fields)
        form += (form.empty() ? "" : "&") + UrlEscape(field.name) + "=" + UrlEscape(field.value);
    return form;
}

// Returns an empty string if the URL lacks this part. Curl allocates the text, so it is copied and
// then freed with curl_free.
std::string Part(CURLU* url, CURLUPart part) {
    char* found = nullptr;
    if (curl_url_get(url, part, &found, 0) != CURLUE_OK)
        return {};
    std::string text = found;
    curl_free(found);
    return text;
}

// An address that curl can't parse gives an empty host and leaves the scheme as it was.
std::string HostOf(const std::string& url, std::string& scheme) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK)
        return {};
    scheme = Part(parts.get(), CURLUPART_SCHEME);
    return Part(parts.get(), CURLUPART_HOST);
}

}  // namespace

bool WebTransfer::MayAsk(const std::string& url) {
    std::string scheme;
    const std::string host = HostOf(url, scheme);
    return !host.empty() && (scheme == "https" || (scheme == "http" && Web::IsThisMachine(host)));
}

WebTransfer::WebTransfer(const WebRequest& request, const OwnServices& services, std::function<void(WebAnswer)> done)
    : handle(curl_easy_init()), body(request.saveTo), done(std::move(done)) {
    if (!handle)
        throw Error("No memory for a web request.");
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    std::string url = request.url;
    // The address may already have a query: a?x=1 with the field y=2 becomes a?x=1&y=2.
    if (request.kind == WebKind::Get && !request.fields.empty())
        url += (url.find('?') == url.npos ? "?" : "&") + Encoded(request.fields);
    set(CURLOPT_URL, url.c_str());
    if (request.kind == WebKind::Form) {
        // Curl copies as many bytes as this size says, so it must be set before the data. The copy
        // is needed because form is gone after this block.
        const std::string form = Encoded(request.fields);
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(form.size()));
        set(CURLOPT_COPYPOSTFIELDS, form.c_str());
    } else if (request.kind == WebKind::Multipart) {
        multipart = curl_mime_init(handle);
        for (const WebField& field : request.fields) {
            curl_mimepart* part = curl_mime_addpart(multipart);
            curl_mime_name(part, field.name.c_str());
            curl_mime_data(part, field.value.data(), field.value.size());
            if (!field.type.empty())
                curl_mime_type(part, field.type.c_str());
            if (!field.fileName.empty())
                curl_mime_filename(part, field.fileName.c_str());
        }
        set(CURLOPT_MIMEPOST, multipart);
    }
    // Without this, large posts would wait a second for a permission that few servers send.
    headers = curl_slist_append(nullptr, "Expect:");
    set(CURLOPT_HTTPHEADER, headers);

    std::string scheme;
    const std::string host = HostOf(url, scheme);
    // An empty proxy also overrides one from the environment variables, so requests to this
    // machine go there directly.
    if (Web::IsThisMachine(host))
        set(CURLOPT_PROXY, "");
    // Services that players run themselves have no certificate from an authority, so only their key is checked.
    if (host == services.host && !services.seal.empty()) {
        set(CURLOPT_PINNEDPUBLICKEY, services.seal.c_str());
        set(CURLOPT_SSL_VERIFYPEER, 0L);
        set(CURLOPT_SSL_VERIFYHOST, 0L);
    }
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_PREREQFUNCTION, &WebTransfer::BeforeAsking);
    set(CURLOPT_PREREQDATA, this);
    set(CURLOPT_WRITEFUNCTION, &WebTransfer::Receive);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_ERRORBUFFER, error);
    set(CURLOPT_NOSIGNAL, 1L);
    // Without this, a frame could wait for the lookup of a host name.
    set(CURLOPT_QUICK_EXIT, 1L);
}

WebTransfer::~WebTransfer() {
    // The easy handle still refers to the multipart body and the headers, so it goes first.
    curl_easy_cleanup(handle);
    curl_mime_free(multipart);
    curl_slist_free_all(headers);
}

std::size_t WebTransfer::Receive(char* bytes, std::size_t size, std::size_t count, void* self) {
    // Returning fewer bytes than were given makes curl end the transfer with an error; End then
    // takes the reason from the body.
    return static_cast<WebTransfer*>(self)->body.Add({bytes, size * count}) ? size * count : 0;
}

// Also checks the addresses to which a server redirects a request.
int WebTransfer::BeforeAsking(void* self, char*, char*, int, int) {
    const char* url = "";
    curl_easy_getinfo(static_cast<WebTransfer*>(self)->handle, CURLINFO_EFFECTIVE_URL, &url);
    return MayAsk(url) ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

float WebTransfer::Progress() const {
    curl_off_t all = 0, now = 0;
    curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
    curl_easy_getinfo(handle, CURLINFO_SIZE_DOWNLOAD_T, &now);
    // The length is -1 if the server didn't name it; the progress then stays 0. With 50 of 200
    // bytes it is 0.25.
    return all > 0 ? std::min(1.0f, static_cast<float>(now) / static_cast<float>(all)) : 0;
}

void WebTransfer::End(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    WebAnswer answer;
    // For other failures the most exact reason wins: the body's error, then curl's error buffer,
    // then the general text for the code. Complete runs only for a status below 400, so an error
    // page never becomes the target file.
    if (result == CURLE_ABORTED_BY_CALLBACK)
        answer.error = "a redirect led to an address without encryption";
    else if (result == CURLE_SSL_PINNEDPUBKEYNOTMATCH)
        answer.error = Web::otherSeal;
    else if (result != CURLE_OK)
        answer.error = !body.Error().empty() ? body.Error() : *error ? error : curl_easy_strerror(result);
    else if (status < 400 && !body.Complete())
        answer.error = body.Error();
    else
        answer = AnswerOf(static_cast<int>(status), body.TakeText());
    answer.received = body.Size();
    done(std::move(answer));
}

}  // namespace engine
