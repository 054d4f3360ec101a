/*
 * Reads and stores the SkAdNetwork identifiers, either as a plain list or from the text of an XML
 * file that is parsed anew in each call.
 */
#include "framework/marketing/ads/SkAdNetwork.h"

#include <pugixml.hpp>

#include "engine/base/Archive.h"

namespace framework {

void SkAdNetworkConfiguration::Describe(engine::Archive& archive) { archive("identifiers", identifiers); }

void SkAdNetworkXmlFile::Describe(engine::Archive& archive) { archive("textAsset", textAsset); }

std::vector<std::string> SkAdNetworkXmlFile::Identifiers() const {
    pugi::xml_document document;
    std::vector<std::string> identifiers;
    if (!document.load_string(textAsset.c_str()))
        return identifiers;
    // Takes the first string child of each dict at any depth:
    // <dict><key>k</key><string>abc</string></dict> gives abc. A dict without one, such as an
    // outer container, is passed over.
    for (const pugi::xpath_node& found : document.document_element().select_nodes(".//dict"))
        if (const std::string id = found.node().child("string").text().get(); !id.empty())
            identifiers.push_back(id);
    return identifiers;
}

}  // namespace framework
