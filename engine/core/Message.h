/*
 * Gives messages a common base; Broker chooses the handlers by Id().
 */
#pragma once

namespace engine {

class Message {
public:
    virtual ~Message() = default;
    virtual int Id() const = 0;
};

}  // namespace engine
