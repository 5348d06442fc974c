// XML documents from the content server. What is missing or malformed raises an error.
#pragma once

#include <pugixml.hpp>
#include <string>

namespace Xml {

pugi::xml_document Parse(const std::string& text);
std::string Attribute(const pugi::xml_node& element, const char* name);

}  // namespace Xml
