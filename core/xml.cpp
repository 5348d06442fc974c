/*
 * Wraps pugixml so that callers get either a value or an eng::Error with the place or name that
 * failed.
 */
#include "core/xml.h"

#include "engine/base/error.h"
#include "engine/base/format.h"

pugi::xml_document Xml::Parse(const std::string& text) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result) throw eng::Error(eng::Format("XML at byte {}: {}", result.offset, result.description()));
    return document;
}

// Only a missing attribute raises the error; one that is present but empty gives an empty string.
std::string Xml::Attribute(const pugi::xml_node& element, const char* name) {
    const pugi::xml_attribute attribute = element.attribute(name);
    if (!attribute) throw eng::Error(eng::Format("XML: {} has no {}", element.name(), name));
    return attribute.value();
}
