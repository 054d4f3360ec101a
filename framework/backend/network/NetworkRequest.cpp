/*
 * Holds what all requests share: collecting values, turning them into form fields, sending, and
 * reporting errors. Start asks the subclass for the request through Prepare, and the answer comes
 * back to its ProcessAnswer or to ProcessError.
 */
#include "framework/backend/network/NetworkRequest.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/web/Web.h"

namespace framework {

using engine::Json;

// Null becomes an empty object, so that a request without data is still a set of named values.
NetworkRequest::NetworkRequest(std::string url, Json data, foundation::FailBlock onFail)
    : url(std::move(url)),
      data(std::make_unique<Json>(data.is_null() ? Json::object() : std::move(data))),
      onFail(std::move(onFail)) {}
NetworkRequest::~NetworkRequest() = default;

void NetworkRequest::AddRequestValue(const std::string& key, const Json& value) {
    if (!value.is_null())
        (*data)[key] = value;
}

void NetworkRequest::AddRequestValue(const std::string& key, std::string bytes, std::string name, std::string mime) {
    filesData[key] = {std::move(bytes), std::move(name), std::move(mime)};
}

std::vector<engine::WebField> NetworkRequest::TextFields() const {
    std::vector<engine::WebField> fields;
    const auto text = [](const Json& value) {
        return value.is_structured() ? engine::WriteJson(value) : engine::JsonView(value).Text();
    };
    // A list "ids" of 7 and 9 gives "ids[0]" = 7 and "ids[1]" = 9. An empty list gives no field at
    // all.
    for (const auto& [name, value] : data->items()) {
        if (!value.is_array())
            fields.push_back({name, text(value)});
        for (std::size_t i = 0; value.is_array() && i < value.size(); ++i)
            fields.push_back({name + "[" + std::to_string(i) + "]", text(value[i])});
    }
    return fields;
}

void NetworkRequest::Start() {
    engine::WebRequest request = Prepare();
    // Set after Prepare, so these values replace whatever a subclass put there.
    request.url = url;
    request.seconds = RequestTimeout;
    // The captured pointer keeps the request alive until the answer comes. shared_from_this throws
    // if no shared_ptr owns the request.
    engine::Web::Get().Send(std::move(request), [self = shared_from_this()](engine::WebAnswer answer) {
        if (answer.end == engine::WebEnd::Done)
            self->ProcessAnswer(std::move(answer));
        else
            self->ProcessError(answer.status, answer.error);
    });
}

void NetworkRequest::ProcessError(std::int64_t code, const std::string& message) { onFail(code, message); }

}  // namespace framework
