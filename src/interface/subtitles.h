#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <deque>
#include <string>
#include <vector>

class Text;

struct SubtitleData {
    std::string StringKey;        // of the table "Voiceovers"
    Vec2 TimeWhenVisible{0, 10};  // from when to when, in seconds
    float Min = 0, Max = 50;      // what the tools offer for that
};
BOOST_DESCRIBE_STRUCT(SubtitleData, (), (StringKey, TimeWhenVisible, Min, Max))

// Finds the line that is to be read at a time, as time goes on.
class SubtitlesParser {
public:
    explicit SubtitlesParser(const std::vector<SubtitleData>& subtitles);

    static const SubtitleData Blank;                 // between two lines
    const SubtitleData* GetForTime(double seconds);  // none after the last one

private:
    std::deque<SubtitleData> SUBTITLES;  // those that aren't over
};

// Two texts that take turns, so that each line fades into the next one.
class SubtitleDisplayer final : public Component {
    BOOST_DESCRIBE_CLASS(SubtitleDisplayer, (Component), (), (), (Text, Text2, FadeTime))

public:
    Routine Begin(std::vector<SubtitleData> subtitles, std::string localizationTableName);
    void Clear();

private:
    Ref<::Text> Text, Text2;
    float FadeTime = 0.3f;
};
