/*
 * Builds form requests and sorts their answers into success and failure. NetworkApiRequest unwraps
 * a JSON envelope, while NetworkBytesRequest inherits the sending and hands over the raw body.
 */
#include "framework/backend/network/NetworkApiRequest.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"

namespace framework {

using engine::Json;
using engine::JsonView;

engine::WebRequest NetworkApiRequest::Prepare() {
    engine::WebRequest request{.kind = engine::WebKind::Form, .fields = TextFields()};
    if (FilesData().empty())
        return request;
    // A single file is enough to make the whole request multipart; the text fields then come
    // before the files.
    request.kind = engine::WebKind::Multipart;
    for (engine::WebField& field : request.fields)
        field.type = "application/json";
    for (const auto& [name, file] : FilesData())
        request.fields.push_back({name, file.Data, file.Mime, file.Name});
    return request;
}

void NetworkApiRequest::ProcessAnswer(engine::WebAnswer answer) {
    Json body;
    try {
        body = engine::ParseJson(answer.body, url);
    } catch (const engine::Error&) {
        // The answer isn't JSON, for example the login page of a hotel's network.
    }
    // A body that couldn't be parsed is still null here, so it fails in the same way as a literal
    // null.
    if (body.is_null())
        return ProcessError(-1, "responseData is null");
    const JsonView from(body);
    const std::int64_t code = from["error_code"].Long();
    // Code 0 without a response falls through to ProcessError with code 0, which Servers::Ended
    // changes to -1.
    if (code == 0 && from["response"].HasValue())
        return onSuccess(from["response"].Tree());
    ProcessError(code, from["error_msg"].Text(from["error_message"].Text()));
}

void NetworkBytesRequest::ProcessAnswer(engine::WebAnswer answer) {
    if (answer.body.empty())
        ProcessError(-1, "empty file received");
    else
        onBytes(std::move(answer.body));
}

}  // namespace framework
