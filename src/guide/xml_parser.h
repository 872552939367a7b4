#pragma once

#include <optional>
#include <string>
#include <vector>

namespace StrategyGuide {

struct PageData {
    int PageNumber;  // within its chapter, the first one is 1
    std::vector<std::string> Content, Images;
};

struct ChapterData {
    std::optional<std::string> Headline;
    std::vector<PageData> PageDataList;
};

// Reads a guide that was written as an XML document, for whoever makes pages of it. Nothing that the document refers to
// is opened.
class XMLParser {
public:
    explicit XMLParser(const std::string& pathToXML);

    const std::vector<std::string>& Headlines() const { return _headlines; }
    const std::vector<ChapterData>& ChapterDataList() const { return _chapters; }
    void ClearXMLData();

private:
    std::vector<std::string> _headlines;
    std::vector<ChapterData> _chapters;
};

}  // namespace StrategyGuide
