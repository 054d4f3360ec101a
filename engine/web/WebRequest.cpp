/*
 * Builds an answer from a status and a body; the size is read before the body is moved out.
 */
#include "engine/web/WebRequest.h"

#include <utility>

namespace engine {

WebAnswer AnswerOf(int status, std::string body) {
    const auto size = static_cast<std::int64_t>(body.size());
    if (status >= 400)
        return {WebEnd::HttpError, status, std::move(body), "HTTP status " + std::to_string(status), size};
    return {WebEnd::Done, status, std::move(body), {}, size};
}

}  // namespace engine
