#include "engine/reflection/field_types.h"
#include "engine/reflection/reading.h"
#include "engine/sound/audio_clip.h"
#include "interface/inventory_object_data.h"
#include "scenes/actions/action_step.h"

// How scenes write action steps: { "KIND": main value, "word": value… }, or just "KIND" for those that
// need nothing. Every kind has words of its own for the members of ActionStep that it uses.

namespace {

struct Word {
    template <class T>
    Word(const char* name, T ActionStep::*member, bool ActionStep::*isGiven = nullptr)
        : name(name),
          offset(reflection::OffsetOf<ActionStep>(member)),
          type(&reflection::TypeOf<T>),
          isGiven(isGiven) {}

    const char* name;
    std::ptrdiff_t offset;
    const ValueType& (*type)();
    bool ActionStep::*isGiven;  // set by using the word at all
};
using Words = std::vector<Word>;

// The first word is the main value's: it isn't written, and only messages name it.
const Words& WordsOf(STEPTYPE kind) {
    using Step = ActionStep;
    static const Words Condition = {{"event", &Step::String1}, {"location", &Step::String2}};
    static const Words Object = {{"object", &Step::Obj}};
    static const Words Nothing;
    static const std::map<STEPTYPE, Words> All = {
        {STEPTYPE::IF, Condition},
        {STEPTYPE::ELSEIF, Condition},
        {STEPTYPE::AND, Condition},

        // The place.
        {STEPTYPE::PUTONLOCATION, Object},
        {STEPTYPE::REMOVEFROMLOCATION, Object},
        {STEPTYPE::SETINPUT, {{"object", &Step::Obj}, {"on", &Step::Bool}}},
        {STEPTYPE::PLAYANIMATION, {{"object", &Step::Obj}, {"clip", &Step::String1}}},
        {STEPTYPE::PLAYSPINEANIMATION, {{"object", &Step::Obj}, {"animation", &Step::String1}, {"loop", &Step::Bool}}},
        {STEPTYPE::CHANGESTATICANIM, {{"object", &Step::Obj}, {"parameter", &Step::String1}, {"value", &Step::Bool}}},
        {STEPTYPE::BOUNDEVENT, {{"calls", &Step::Event}}},
        {STEPTYPE::WAITFORSECONDS, {{"seconds", &Step::Float1}, {"locked", &Step::Bool}}},
        {STEPTYPE::ZOOMCAMERA,
         {{"view", &Step::PositionVector}, {"moveSeconds", &Step::Float1}, {"zoomSeconds", &Step::Float2}}},
        {STEPTYPE::SAVEACTION, {{"event", &Step::String1}, {"location", &Step::String2, &Step::Bool}}},
        {STEPTYPE::GOTOLOCATION, {{"scene", &Step::String1}}},
        {STEPTYPE::BLOCKLOCATION, {{"location", &Step::String1}, {"unblock", &Step::Bool}}},

        // Sound. "common" is the name of a shared sound, "text" what the voice says.
        {STEPTYPE::PLAYSOUND,
         {{"channel", &Step::String1},
          {"sound", &Step::Sound},
          {"common", &Step::String2, &Step::Bool1},
          {"text", &Step::String2},
          {"loop", &Step::Bool}}},
        {STEPTYPE::STOPSOUND,
         {{"channel", &Step::String1},
          {"sound", &Step::Sound},
          {"common", &Step::String2, &Step::Bool1},
          {"all", &Step::Bool}}},

        // The inventory.
        {STEPTYPE::ADDTOINVENTORY, {{"object", &Step::Obj}, {"item", &Step::InvObj}}},
        {STEPTYPE::ADDMULTITOINVENTORY, {{"object", &Step::Obj}, {"item", &Step::InvObj}, {"part", &Step::Int}}},
        {STEPTYPE::DELETEFROMINVENTORY, {{"item", &Step::InvObj}}},
        {STEPTYPE::AUTOGET, Object},
        {STEPTYPE::SETINVICON, {{"item", &Step::String1}, {"part", &Step::String2}, {"shown", &Step::Bool}}},
        {STEPTYPE::COMPLEXINVINTOGATE, {{"item", &Step::String2}, {"scene", &Step::String1, &Step::Bool}}},
        {STEPTYPE::CHANGEINVENTORY, {{"inventory", &Step::String1}}},

        // The story.
        {STEPTYPE::SHOWBBT,
         {{"text", &Step::String1}, {"face", &Step::String2}, {"waits", &Step::Bool}, {"about", &Step::Obj}}},
        {STEPTYPE::SHOWNEWGLOBALTASK, {{"task", &Step::String1}, {"waits", &Step::Bool}, {"unless", &Step::String2}}},
        {STEPTYPE::SHOWTUTORIAL, {{"tutorial", &Step::String1}}},
        {STEPTYPE::SHOWVIDEO,
         {{"video", &Step::String1}, {"fadeIn", &Step::Float1, &Step::Bool}, {"fadeOut", &Step::Float2, &Step::Bool}}},
        {STEPTYPE::SHOWCUTSCENE, Object},
        {STEPTYPE::STARTDIALOGUE, {{"dialogue", &Step::String1}}},
        {STEPTYPE::CHANGETRAITS, {{"character", &Step::String1}, {"trait", &Step::String2}, {"by", &Step::Int}}},
        {STEPTYPE::DIARYNOTE,
         {{"diary", &Step::String1}, {"note", &Step::String2}, {"flying", &Step::Obj, &Step::Bool}}},
    };
    const auto words = All.find(kind);
    return words == All.end() ? Nothing : words->second;
}

std::vector<std::string_view> NamesOf(const Words& words) {
    std::vector<std::string_view> names;
    for (std::size_t i = 1; i < words.size(); ++i) names.emplace_back(words[i].name);
    return names;
}

bool ReadKind(const std::string& name, STEPTYPE& kind, Reading& reading) {
    std::vector<std::string_view> known;
    for (const auto& [knownName, value] : reflection::EntriesOf(boost::describe::describe_enumerators<STEPTYPE>())) {
        if (knownName == name) {
            kind = static_cast<STEPTYPE>(value);
            return true;
        }
        known.emplace_back(knownName);
    }
    reading.Misfit("'" + name + "' is no kind of step" + NearestName(name, known));
    return false;
}

void ReadWord(ActionStep& step, const Word& word, const Json& json, Reading& reading) {
    word.type().Read(reinterpret_cast<char*>(&step) + word.offset, json, reading);
    if (word.isGiven) step.*word.isGiven = true;
}

class StepType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        ActionStep& step = *static_cast<ActionStep*>(value);
        if (const std::string* kind = json.AsText()) {
            if (ReadKind(*kind, step.Steptype, reading) && !WordsOf(step.Steptype).empty())
                reading.Misfit("a step needs more than that: { \"" + *kind + "\": its " +
                               WordsOf(step.Steptype).front().name + " }");
            return;
        }
        const Json::Object* members = json.AsObject();
        if (!members || members->empty())
            return reading.Misfit(std::string("this must be a step like { \"PUTONLOCATION\": \"../key\" }, not ") +
                                  json.KindName());
        if (ReadKind(members->front().first, step.Steptype, reading)) ReadWords(step, *members, reading);
    }

    static void ReadWords(ActionStep& step, const Json::Object& members, Reading& reading) {
        const Words& words = WordsOf(step.Steptype);
        const std::string& kind = members.front().first;
        if (words.empty()) return reading.Misfit("this step takes no values: write just \"" + kind + "\"");
        for (const auto& [name, json] : members) {
            const Reading::Inside inside(reading, name);
            if (&name == &kind) {
                ReadWord(step, words.front(), json, reading);
                continue;
            }
            const auto word =
                std::find_if(words.begin() + 1, words.end(), [&](const Word& w) { return w.name == name; });
            if (word != words.end())
                ReadWord(step, *word, json, reading);
            else
                reading.Misfit(kind + " knows no such word" + NearestName(name, NamesOf(words)));
        }
    }

    Json Write(const void*) const override { return {}; }  // steps belong to scenes and are never saved

    void Copy(void* to, const void* from, const Twins& twins) const override {
        reflection::ClassOf<ActionStep>().Copy(to, from, twins);
    }
};

class StepListType final : public reflection::ListOf<StepList> {
    void Read(void* value, const Json& json, Reading& reading) const override {
        ListOf::Read(value, json, reading);
        const StepList& steps = *static_cast<const StepList*>(value);
        if (steps.empty() || steps.front().IsLogicStep()) return;
        const auto condition = std::ranges::find_if(steps, &ActionStep::IsLogicStep);
        if (condition == steps.end()) return;
        const Reading::Inside inside(reading, static_cast<int>(condition - steps.begin()));
        reading.Misfit("the list ends before this condition: it would have to begin with one");
    }
};

}  // namespace

const ValueType& Find(reflection::Tag<ActionStep>) {
    static constexpr StepType Type;
    return Type;
}

const ValueType& Find(reflection::Tag<StepList>) {
    static constexpr StepListType Type;
    return Type;
}
