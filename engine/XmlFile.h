// An XML asset that reports errors with their file and line.
#pragma once

#include <pugixml.hpp>
#include <string>

namespace engine {

struct XmlFile {
    // Reports a missing or invalid file. It then has no root, or only the part that could be read.
    explicit XmlFile(std::string name);
    pugi::xml_node root() const { return document.document_element(); }
    void complain(pugi::xml_node where, const std::string& what) const;

    std::string name, text;
    pugi::xml_document document;

 private:
    void complain(ptrdiff_t offset, const std::string& what) const;
};

}  // namespace engine
