#include "guide/xml_parser.h"

#include "engine/base/report.h"

#include <pugixml.hpp>

namespace StrategyGuide {

namespace {

// All elements of that name, however deep, in the order in which they are read.
std::vector<pugi::xml_node> Descendants(const pugi::xml_node& node, const std::string& name) {
    std::vector<pugi::xml_node> found;
    for (const pugi::xml_node& child : node) {
        if (child.name() == name) found.push_back(child);
        for (const pugi::xml_node& deeper : Descendants(child, name)) found.push_back(deeper);
    }
    return found;
}

std::string AllText(const pugi::xml_node& node) {
    std::string text = node.value();
    for (const pugi::xml_node& child : node) text += AllText(child);
    return text;
}

std::vector<std::string> Lines(const pugi::xml_node& node) {
    std::vector<std::string> lines;
    for (const pugi::xml_node& line : Descendants(node, "li")) lines.push_back(AllText(line));
    return lines;
}

ChapterData ReadChapter(const pugi::xml_node& node) {
    ChapterData chapter;
    if (const pugi::xml_node headline = node.child("h2")) chapter.Headline = AllText(headline);
    for (const pugi::xml_node& page : Descendants(node, "page")) {
        PageData data{static_cast<int>(chapter.PageDataList.size()) + 1, Lines(page), {}};
        for (const pugi::xml_node& image : Descendants(page, "img"))
            data.Images.emplace_back(image.first_attribute().value());
        chapter.PageDataList.push_back(std::move(data));
    }
    return chapter;
}

}  // namespace

XMLParser::XMLParser(const std::string& pathToXML) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_file(pathToXML.c_str());
    if (!result) Report::Error(pathToXML + " can't be read: " + result.description());
    const pugi::xml_node root = document.document_element();
    for (const pugi::xml_node& contents : Descendants(root, "toc"))
        for (std::string& line : Lines(contents)) _headlines.push_back(std::move(line));
    for (const pugi::xml_node& guide : Descendants(root, "guide"))
        for (const pugi::xml_node& chapter : Descendants(guide, "chapter")) _chapters.push_back(ReadChapter(chapter));
}

void XMLParser::ClearXMLData() {
    _headlines.clear();
    _chapters.clear();
}

}  // namespace StrategyGuide
