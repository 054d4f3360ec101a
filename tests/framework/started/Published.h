/*
 * Copies the shipped data to a temporary folder, lets a test change its JSON files there and
 * publishes the result to the local backend. Changes must come before Offer, which publishes the
 * state of that moment. The folder belongs to the object, so the object must live as long as a
 * backend reads from it.
 */
#pragma once

#include <filesystem>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/TempFolder.h"
#include "services/Backend.h"
#include "services/LocalServices.h"
#include "services/Publish.h"

namespace framework {

// Data that is published between two releases: the shipped numbers with some of them changed.
class Published {
public:
    Published() { Reset(); }

    void Reset() const {
        // Empties the folder first, so that no earlier change remains. The copy below would also
        // fail on files that already exist.
        std::filesystem::remove_all(Content());
        std::filesystem::create_directories(Content());
        for (const char* folder : {"config", "languages", "records"})
            std::filesystem::copy(std::filesystem::path("content") / folder, Content() / folder,
                                  std::filesystem::copy_options::recursive);
    }
    void Change(const std::string& file, const std::function<void(engine::Json& tree)>& change) const {
        engine::Json tree = engine::ParseJson(engine::Files::Read(Content() / file).value(), file);
        change(tree);
        engine::Files::Replace(Content() / file, engine::WriteJson(tree));
    }
    void Offer(const services::LocalServices& services) const {  // games use the data from their next start on
        services::Publish(Content(), made.Path() / "services");
        dynamic_cast<services::Backend&>(services.Of("backend")).contentFolder = made.Path() / "services/content";
    }
    std::filesystem::path Content() const { return made.Path() / "content"; }

private:
    const engine::TempFolder made;
};

}  // namespace framework
