#include "interface/subtitles.h"

#include "core/localization.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

#include <utility>

const SubtitleData SubtitlesParser::Blank;

SubtitlesParser::SubtitlesParser(const std::vector<SubtitleData>& subtitles)
    : SUBTITLES(subtitles.begin(), subtitles.end()) {
    for (const SubtitleData& line : subtitles)
        if (line.TimeWhenVisible.x > line.TimeWhenVisible.y)
            Report::Warning("Begin of subtitle bigger then end!!!! Subtitle: " + line.StringKey);
}

const SubtitleData* SubtitlesParser::GetForTime(double seconds) {
    while (!SUBTITLES.empty() && SUBTITLES.front().TimeWhenVisible.y <= seconds) SUBTITLES.pop_front();
    if (SUBTITLES.empty()) return nullptr;
    return seconds < SUBTITLES.front().TimeWhenVisible.x ? &Blank : &SUBTITLES.front();
}

void SubtitleDisplayer::Clear() {
    StopAllRoutines();
    for (const Ref<::Text>& text : {Text, Text2}) {
        if (!text) continue;
        Tween::KillAllOf(text);
        text->SetText("");
    }
}

Routine SubtitleDisplayer::Begin(std::vector<SubtitleData> subtitles, std::string localizationTableName) {
    Ref<::Text> shown = Text, faded = Text2;
    if (!shown || !faded) co_return;
    SubtitlesParser parser(subtitles);
    for (const Ref<::Text>& text : {shown, faded}) text->Object().SetActive(true);
    co_await Tween::Fade(shown, 0, FadeTime);
    co_await Tween::Fade(faded, 0, FadeTime);

    const double begin = Clock::Get().Now();
    const SubtitleData* current = nullptr;
    while (const SubtitleData* line = parser.GetForTime(Clock::Get().Now() - begin)) {
        if (std::exchange(current, line) != line) {
            std::swap(shown, faded);
            shown->SetText(line->StringKey.empty()
                               ? ""
                               : LocalizationController::GetLocalizedString(localizationTableName, line->StringKey));
            Tween::Fade(faded, 0, FadeTime).Ease(Ease::SineOut);
            co_await Seconds(FadeTime / 3);
            co_await Tween::Fade(shown, 1, FadeTime).Ease(Ease::SineIn);
        }
        co_await NextFrame();
    }
    co_await Tween::Fade(shown, 0, FadeTime).Ease(Ease::SineOut);
}

REGISTER_COMPONENT(SubtitleDisplayer);
