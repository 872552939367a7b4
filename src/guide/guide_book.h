#pragma once

#include "engine/base/list.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// What the guide tells, place by place, as content/Guide.json has it. A room with things of wonder needs no more there
// than its name: they are read from its scene, and each has a thought in the table of its story.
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
    int story = 0;
    std::string table;
    std::vector<BookPage> pages;

    std::string HeadLine() const;
    bool TellsOf(const std::string& scene) const;
};
BOOST_DESCRIBE_STRUCT(BookChapter, (), (place, thoughts))

struct BookStory {
    std::string table;    // with all its thoughts
    std::string exhibit;  // the prefab of its things of wonder, which are read from the scenes; none: nothing is
    List<Thought> tools;  // pictures for what is done there with something that is carried along, by its name
    List<BookChapter> chapters;
};
BOOST_DESCRIBE_STRUCT(BookStory, (), (table, exhibit, tools, chapters))

class GuideBook final : public Record {
    BOOST_DESCRIBE_CLASS(GuideBook, (Record), (), (), (_stories))

public:
    static constexpr int THOUGHTS_ON_A_PAGE = 6;

    static std::vector<BookChapter> Read();  // those of places that this version has

private:
    List<BookStory> _stories;
};

}  // namespace StrategyGuide
