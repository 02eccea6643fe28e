// An asset in XML that can say where a fault in it lies.
#pragma once

#include <pugixml.hpp>
#include <string>

namespace engine {

struct XmlFile {
    // A missing or broken file is reported; then there is no root, or what could be read of it.
    explicit XmlFile(std::string name);
    pugi::xml_node root() const { return document.document_element(); }
    void complain(pugi::xml_node where, const std::string& what) const;

    std::string name, text;
    pugi::xml_document document;

 private:
    void complain(ptrdiff_t offset, const std::string& what) const;
};

}  // namespace engine
