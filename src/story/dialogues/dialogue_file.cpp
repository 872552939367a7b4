/*
 * Turns the short notation of a talk into the records of DialogueData and fills one from it.
 * OpenTalk starts the reading, TalkType renames the parts of the file, and Lines makes one node of
 * each line, with its tasks, conditions and the way on. The translation yields JSON only; the
 * reader of DialogueData then does the actual reading, so what it understands may also be passed
 * through in the long form. Numbers of lines are settled before the first node is made, because a
 * line may lead to a later one.
 */
#include "engine/base/list.h"
#include "engine/reflection/json_asset.h"
#include "engine/reflection/reading.h"
#include "story/dialogues/dialogue_data.h"

#include <algorithm>
#include <map>

// How writers write a talk; content/README.md shows one. It is put into the long form, that of the records, and read as
// such. What has no short word can be written in the long form, too.

namespace {

// A short form: its first word chooses the record, and each word stands for one of its members.
struct ShortForm {
    const char* record;
    List<std::pair<std::string_view, const char*>> words;
};
using ShortForms = std::map<std::string, ShortForm>;

// For example { "done": "storm", "in": "harbour" } becomes a DependencyIsEventDone with EventName
// storm and LocationName harbour.
const ShortForms Conditions = {
    {"done", {"DependencyIsEventDone", {{"done", "EventName"}, {"in", "LocationName"}}}},
    {"counted", {"DependencyPlayerIntValue", {{"counted", "SaveKey"}, {"is", "Comparison"}, {"than", "Value"}}}},
    {"trait", {"DependencyCharacterTrait", {{"trait", "TraitName"}, {"of", "CharacterName"}, {"atLeast", "MinValue"}}}},
    {"relationship",
     {"DependencyCharacterRelationship",
      {{"relationship", "RelationshipName"}, {"of", "CharacterName"}, {"atLeast", "MinValue"}}}},
};

const ShortForms Tasks = {
    {"comes", {"TaskCharacterAddData", {{"comes", "CharacterId"}, {"at", "PositionX"}}}},
    {"goes", {"TaskCharacterRemoveData", {{"goes", "CharacterId"}}}},
    {"does",
     {"TaskCharacterPlayAnimationData",
      {{"does", "AnimationName"}, {"who", "CharacterId"}, {"loops", "IsLooped"}, {"meanwhile", "NeedSkipWaitEnd"}}}},
    {"voice", {"TaskPlayVoiceData", {{"voice", "Voice"}}}},
    {"background", {"TaskSetBackgroundData", {{"background", "Sprite"}, {"darkens", "NeedDarken"}}}},
    {"switchesOn", {"TaskEnableEventObjectData", {{"switchesOn", "ObjectName"}}}},
};

// Unlike the forms above, these words stand among others in a line and may come in any order, so
// Transition searches the line for them.
const ShortForms Handings = {
    {"gives",
     {"NodeTransitionGetEventData",
      {{"gives", "InventoryObjectData"}, {"part", "MultiInventoryIndex"}, {"picture", "EventSprite"}}}},
    {"takes", {"NodeTransitionUseEventData", {{"takes", "InventoryObjectData"}, {"pressed", "OnClickBbtKey"}}}},
    {"shows", {"NodeTransitionReadNoteData", {{"shows", "NotePrefab"}}}},
};

Json LongForm(const Json& written, const ShortForms& forms) {
    const Json::Object* members = written.AsObject();
    // Only the first member is looked at, so the order counts: { "comes": "tobias", "at": -300 }
    // becomes a TaskCharacterAddData with CharacterId tobias and PositionX -300, but with "at" in
    // front it is no short form.
    const auto form = members && !members->empty() ? forms.find(members->front().first) : forms.end();
    if (form == forms.end()) return written;
    Json::Object record = {{"type", form->second.record}};
    for (const auto& [name, value] : *members) {
        const auto& words = form->second.words;
        const auto word = std::find_if(words.begin(), words.end(), [&](const auto& w) { return w.first == name; });
        // A word the form doesn't know keeps its name, so members of the record without a short
        // word can be mixed in.
        record.emplace_back(word == words.end() ? name : word->second, value);
    }
    return record;
}

// One of them may stand without a list.
Json::List LongForms(const Json* written, const ShortForms& forms) {
    Json::List records;
    if (!written) return records;
    const Json::List* list = written->AsList();
    for (const Json& one : list ? *list : Json::List{*written}) records.push_back(LongForm(one, forms));
    return records;
}

Json SetActive(const std::string& who) {
    return Json::Object{{"type", "TaskCharacterSetActiveData"}, {"CharacterId", who}};
}

// NeedSkipWaitEnd says the opposite of isWaitedFor, hence the negation in the last member.
Json PlayAnimation(const std::string& who, const std::string& animation, bool isLooped, bool isWaitedFor) {
    return Json::Object{{"type", "TaskCharacterPlayAnimationData"},
                        {"CharacterId", who},
                        {"AnimationName", animation},
                        {"IsLooped", isLooped},
                        {"NeedSkipWaitEnd", !isWaitedFor}};
}

Json TextIn(const std::string& table, const Json& entry) { return Json::Object{{"table", table}, {"entry", entry}}; }

class Lines {
public:
    Lines(std::string texts, const Json::List& lines, Reading& reading)
        : _texts(std::move(texts)), _lines(lines), _reading(reading) {
        // All names are collected first, so that "then" can point forwards as well as back. If two
        // lines share a name, the later one is meant.
        for (int i = 0; i < std::ssize(_lines); ++i)
            if (const Json* name = _lines[i].Find("name"); name && name->AsText()) _numbers[*name->AsText()] = i;
    }

    Json::List Nodes() {
        Json::List nodes;
        for (int i = 0; i < std::ssize(_lines); ++i) {
            const Reading::Inside inside(_reading, i);
            // Each line leads to the next and the last to -1, the end: three lines get 1, 2 and
            // -1. There must be one node per line, or the numbers would no longer fit.
            nodes.push_back(Node(_lines[i], i + 1 < std::ssize(_lines) ? i + 1 : -1));
        }
        return nodes;
    }

private:
    Json Node(const Json& line, int following) {
        Json::List tasks = LongForms(line.Find("before"), Tasks), finishTasks = LongForms(line.Find("after"), Tasks);
        AddSpeech(line, tasks);
        Json transition = Transition(line, Number(line.Find("then"), following));
        if (const Json* hand = transition.Find("AttachToBoneData")) {
            // Both lookups go unchecked, so Handing has to write a CharacterId that is text, even
            // if it is empty.
            const std::string who = *hand->Find("CharacterId")->AsText();
            tasks.push_back(SetActive(who));
            tasks.push_back(PlayAnimation(who, "offers", false, true));
            finishTasks.push_back(PlayAnimation(who, "rests", false, false));
        }
        return Json::Object{{"Tasks", std::move(tasks)},
                            {"FinishTasks", std::move(finishTasks)},
                            {"Dependencies", LongForms(line.Find("if"), Conditions)},
                            {"Transition", std::move(transition)}};
    }

    // Who speaks steps forward, and shows how they feel about it. Who is far away is only heard, by wireless.
    void AddSpeech(const Json& line, Json::List& tasks) const {
        // Words that are read elsewhere in Lines. A new word for lines must be added here too, or
        // it is reported as unknown.
        static const std::vector<std::string_view> Known = {"name",    "if",      "before",  "after",   "then",
                                                            "answers", "seconds", "gives",   "takes",   "shows",
                                                            "who",     "part",    "picture", "pressed", "tutorial"};
        const Json::Object* members = line.AsObject();
        if (!members) return _reading.Misfit("a line looks like { \"tobias/calm\": \"the key of its text\" }");
        // Every member with a slash is a speech, in the order written, so one line of the file can
        // hold several.
        for (const auto& [name, entry] : *members) {
            const auto slash = name.find('/');
            if (slash == name.npos) {
                if (std::find(Known.begin(), Known.end(), name) == Known.end()) _reading.UnknownMember(name, Known);
                continue;
            }
            const std::string who = name.substr(0, slash), mood = name.substr(slash + 1);
            // For "far" no figure is touched, so the speaker needn't be on the stage.
            if (mood == "far") {
                tasks.push_back(Json::Object{{"type", "TaskPlayVoiceData"}, {"Voice", "sound/wireless_" + who}});
            } else {
                tasks.push_back(SetActive(who));
                // A looped mood has no end to wait for.
                tasks.push_back(PlayAnimation(who, mood, true, false));
            }
            // The speaker's name comes from a table common to all talks, the words from that of
            // this talk.
            tasks.push_back(Json::Object{{"type", "TaskSetTextLineData"},
                                         {"LocalizedCharacterName", TextIn("People", who)},
                                         {"SpeechLine", TextIn(_texts, entry)}});
        }
    }

    Json Transition(const Json& line, int next) const {
        // Handing comes before answers, and answers before seconds; a line with several of them
        // gets just the first. Among the handings the map's order decides, which is alphabetical:
        // gives, shows, takes.
        for (const auto& [word, form] : Handings)
            if (line.Find(word)) return Handing(line, word, form, next);
        const Json *answers = line.Find("answers"), *seconds = line.Find("seconds");
        if (answers)
            return Json::Object{{"type", "NodeTransitionAnswerData"},
                                {"Answers", Answers(*answers, next)},
                                {"SkipToNextNodeIndex", next},
                                {"ActivateTutorial", IsTutorial(line)}};
        if (seconds)
            return Json::Object{{"type", "NodeTransitionCommonTimerData"},
                                {"NextNodeIndex", next},
                                {"AutoContinueAfterTime", *seconds}};
        return Json::Object{{"type", "NodeTransitionCommonData"}, {"NextNodeIndex", next}};
    }

    Json Handing(const Json& line, const std::string& word, const ShortForm& form, int next) const {
        const Json* who = line.Find("who");
        // The misfit doesn't stop the work: an empty id is written below instead.
        if (!who || !who->AsText()) _reading.Misfit("who " + word + " it? \"who\": \"tobias\"");
        Json::Object record = {
            {"type", form.record},
            {"NextNodeIndex", next},
            {"AttachToBoneData",
             Json::Object{{"CharacterId", who && who->AsText() ? *who : Json("")}, {"BoneIndex", 0}}}};
        for (const auto& [name, member] : form.words)
            if (const Json* value = line.Find(name)) record.emplace_back(member, *value);
        if (word != "shows") record.emplace_back("ActivateTutorial", IsTutorial(line));
        return record;
    }

    Json Answers(const Json& written, int next) const {
        Json::List answers;
        const Json::List* list = written.AsList();
        if (!list) _reading.Misfit("answers are a list");
        for (const Json& answer : list ? *list : Json::List{}) {
            const Json *text = answer.Find("text"), *counted = answer.Find("counts"), *steps = answer.Find("steps");
            // AnswerWithAction serves for plain answers as well; without "counts" and "steps"
            // those members are left out.
            Json::Object record = {{"type", "AnswerWithAction"},
                                   {"Text", TextIn(_texts, text ? *text : Json(""))},
                                   {"NextDialogueNode", Number(answer.Find("then"), next)},
                                   {"Dependencies", LongForms(answer.Find("if"), Conditions)}};
            if (counted) record.emplace_back("PlayerPrefsKeys", Counts(*counted));
            if (steps) record.emplace_back("Steps", *steps);
            answers.emplace_back(std::move(record));
        }
        return answers;
    }

    // One thing, or several with as much as each grows by: { "trust": 2, "doubt": -1 }
    static Json::List Counts(const Json& written) {
        const Json::Object* several = written.AsObject();
        // "counts": "trust" is short for growing by 1.
        if (!several) return {Json::Object{{"Key", written}, {"Value", 1}}};
        Json::List counts;
        for (const auto& [key, value] : *several) counts.push_back(Json::Object{{"Key", key}, {"Value", value}});
        return counts;
    }

    static bool IsTutorial(const Json& line) { return line.Find("tutorial") && *line.Find("tutorial") == Json(true); }

    int Number(const Json* name, int following) const {
        // No name means the line that follows, or for an answer the one its line leads to.
        if (!name || !name->AsText()) return following;
        // "end" is taken before the names are searched, so a line called end can't be reached by
        // it.
        if (*name->AsText() == "end") return -1;
        const auto number = _numbers.find(*name->AsText());
        if (number != _numbers.end()) return number->second;
        // Reported, but a number is still needed, so the talk goes on as if nothing were written.
        _reading.Misfit("no line is called '" + *name->AsText() + "'");
        return following;
    }

    const std::string _texts;  // the table of what is said in this talk
    // Only borrowed, so a Lines must not outlive the JSON and the Reading it was given.
    const Json::List& _lines;
    Reading& _reading;
    std::map<std::string, int> _numbers;
};

class TalkType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        DialogueData& talk = *static_cast<DialogueData*>(value);
        Json::Object record;
        for (const auto& [name, written] : json.AsObject() ? *json.AsObject() : Json::Object{}) {
            const Reading::Inside inside(reading, name);
            if (name == "people")
                record.emplace_back("StartTasks", People(written));
            else if (name == "lines" && written.AsList())
                record.emplace_back("Nodes", Lines(talk.name, *written.AsList(), reading).Nodes());
            else if (name == "afterwards")
                record.emplace_back("FinishTasks", LongForms(&written, Tasks));
            else
                record.emplace_back(name, written);
        }
        // Read in one go at the end; members that aren't short words, such as StartNodeIndex, come
        // through under their own names.
        reflection::TypeOf<DialogueData>().Read(value, record, reading);
    }

    static Json::List People(const Json& places) {
        Json::List tasks;
        // { "tobias": -300 } makes tobias come at x -300 as the talk starts.
        for (const auto& [who, place] : places.AsObject() ? *places.AsObject() : Json::Object{})
            tasks.push_back(Json::Object{{"type", "TaskCharacterAddData"}, {"CharacterId", who}, {"PositionX", place}});
        return tasks;
    }

    Json Write(const void*) const override { return {}; }  // talks are never saved, only how far they are
    void Copy(void*, const void*, const Twins&) const override {}

public:
    constexpr TalkType() = default;
};

// Its texts have a table that is called as the talk.
Asset<DialogueData> OpenTalk(const std::string& key, const std::filesystem::path& file) {
    static constexpr TalkType Type;
    auto talk = std::make_shared<DialogueData>();
    // The name must be set before reading, for Lines takes it as the table of texts. Afterwards
    // only the file's name without its ending is left: content/dialogues/PLACE/ID.json gives ID.
    talk->name = key;
    // A file that can't be read gives no talk at all, not a half-filled one.
    if (!ReadJsonFile(file, Type, talk.get())) return nullptr;
    talk->name = file.stem().string();
    return talk;
}

REGISTER_ASSET_LOADER(DialogueData, OpenTalk, ".json");

}  // namespace
