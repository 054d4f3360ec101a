#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>

namespace foundation {

// The result of an awaited operation. It has succeeded if there is no error code, or if the code is 0.
template <class T = void>
class AsyncResult;

template <>
class AsyncResult<void> {
public:
    AsyncResult() = default;
    AsyncResult(std::int64_t errorCode, std::string errorMessage)
        : errorCode(errorCode), errorMessage(std::move(errorMessage)) {}

    bool Success() const { return ErrorCodeOrDefault() == 0; }
    std::optional<std::int64_t> ErrorCode() const { return errorCode; }
    std::int64_t ErrorCodeOrDefault() const { return errorCode.value_or(0); }
    const std::string& ErrorMessage() const { return errorMessage; }

private:
    std::optional<std::int64_t> errorCode;
    std::string errorMessage;
};

template <class T>
class AsyncResult : public AsyncResult<> {
public:
    AsyncResult() = default;
    explicit(false) AsyncResult(T result) : result(std::move(result)) {}
    using AsyncResult<>::AsyncResult;

    const T& Result() const { return result; }

private:
    T result{};
};

}  // namespace foundation
