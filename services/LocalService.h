#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "engine/base/Json.h"
#include "engine/script/Script.h"
#include "engine/web/RequestKey.h"
#include "services/Refusal.h"
#include "services/WebCall.h"

namespace engine {
class Archive;
}

namespace services {
class LocalServices;

// Stands in for a remote service: remembers and answers what the real one would.
class LocalService {
public:
    LocalService(std::string name, engine::KeyOrder order);
    virtual ~LocalService();

    virtual void Describe(engine::Archive& archive) = 0;  // all it remembers

    // Finds the command, checks the key, wraps the answer. Override it for bodies without that envelope.
    virtual engine::WebAnswer Handle(const WebCall& call);

    // signedText: what the caller must have signed; none: the command needs no key.
    void Command(std::string path, std::function<engine::Json(const WebCall&)> answer,
                 std::function<std::string(const WebCall&)> signedText = {});

    const std::string& Name() const { return name; }

    engine::Script script;

protected:
    virtual std::string Secret(const WebCall& call) const;  // by which this caller signs
    std::int64_t Now() const;                               // Unix seconds
    std::filesystem::path Folder() const;                   // of all services

private:
    friend class LocalServices;

    struct Entry {
        std::function<engine::Json(const WebCall&)> answer;
        std::function<std::string(const WebCall&)> signedText;
    };

    std::string name;
    engine::KeyOrder order;
    std::map<std::string, Entry> commands;
    const LocalServices* home = nullptr;
};

// "clans": the one that answers this run.
LocalService& Local(std::string_view name);

}  // namespace services
