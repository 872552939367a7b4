#pragma once

#include "engine/base/list.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// What the guide tells, place by place, as content/Guide.json has it. A room of the museum needs no more there than its
// name: its things of wonder are read from its scene, and each has a thought in the table "guide/museum".
namespace StrategyGuide {

struct Thought {
    std::string picture;  // a scene, which has a small picture, or any other picture
    std::string text;     // an entry of the chapter's table
};
BOOST_DESCRIBE_STRUCT(Thought, (), (picture, text))

struct BookPage {
    List<Thought> thoughts;

    bool TellsOf(const std::string& scene) const;  // a game or a search
};

struct BookChapter {
    std::string place;  // a scene, or an entry of the table for what belongs to no place
    List<Thought> thoughts;
    bool isOfMuseum = false;
    std::string table;
    std::vector<BookPage> pages;

    std::string HeadLine() const;
    bool TellsOf(const std::string& scene) const;
};
BOOST_DESCRIBE_STRUCT(BookChapter, (), (place, thoughts))

class GuideBook final : public Record {
    BOOST_DESCRIBE_CLASS(GuideBook, (Record), (), (), (_tideClock, _museum))

public:
    static constexpr int THOUGHTS_ON_A_PAGE = 6;

    static std::vector<BookChapter> Read();  // those of places that this version has

private:
    List<BookChapter> _tideClock, _museum;
};

}  // namespace StrategyGuide
