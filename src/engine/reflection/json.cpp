#include "engine/reflection/json.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr std::size_t DeepestNesting = 200;  // deeper texts would only exhaust the stack of their readers

// Builds values while the text is read. `_open` are the lists and objects around the present place.
class Builder final : public nlohmann::json_sax<nlohmann::json> {
public:
    Builder(std::string_view text, Json& root, std::string& error) : _text(text), _root(root), _error(error) {}

    bool null() override { return Add(Json()); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(std::int64_t{value}); }
    bool number_unsigned(number_unsigned_t value) override {
        if (value > INT64_MAX) return Add(static_cast<double>(value));
        return Add(static_cast<std::int64_t>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }

    bool start_object(std::size_t) override { return Open(Json::Object()); }
    bool key(string_t& name) override {
        _open.back()->AsObject()->emplace_back().first = std::move(name);
        return true;
    }
    bool end_object() override { return Close(); }
    bool start_array(std::size_t) override { return Open(Json::List()); }
    bool end_array() override { return Close(); }

    bool parse_error(std::size_t position, const std::string& token, const nlohmann::json::exception&) override {
        const auto before = _text.substr(0, position ? position - 1 : 0);
        const auto line = 1 + std::count(before.begin(), before.end(), '\n');
        const auto column = before.size() - (before.rfind('\n') + 1) + 1;
        _error = "line " + std::to_string(line) + ", column " + std::to_string(column) + ": ";
        _error += position > _text.size() ? "the text ends too early" : "this isn't JSON: '" + token + "'";
        return false;
    }

private:
    bool Add(Json&& value) { return Place(std::move(value)), true; }
    Json* Place(Json&& value) {
        if (_open.empty()) return &(_root = std::move(value));
        if (auto* list = _open.back()->AsList()) return &list->emplace_back(std::move(value));
        return &(_open.back()->AsObject()->back().second = std::move(value));
    }
    bool Open(Json&& container) {
        if (_open.size() == DeepestNesting) {
            _error = "lists and objects lie too deep in each other";
            return false;
        }
        _open.push_back(Place(std::move(container)));
        return true;
    }
    bool Close() { return _open.pop_back(), true; }

    std::string_view _text;
    Json& _root;
    std::string& _error;
    std::vector<Json*> _open;
};

void WriteText(std::string& out, const std::string& text) {
    const auto isPlain = [](char c) { return c >= ' ' && c < 127 && c != '"' && c != '\\'; };
    if (std::all_of(text.begin(), text.end(), isPlain)) {  // most are, and it's much faster
        out.append(1, '"').append(text).append(1, '"');
        return;
    }
    out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void WriteNumber(std::string& out, double value) {
    if (!std::isfinite(value)) {
        out += "null";
        return;
    }
    char digits[32];
    const auto end = std::to_chars(digits, digits + sizeof digits, value).ptr;
    const std::string_view number(digits, end - digits);
    out += number;
    if (number.find_first_of(".e") == number.npos) out += ".0";
}

// `indent` is none for a text on one line.
class Writer {
public:
    Writer(std::string& out, bool isIndented) : _out(out), _isIndented(isIndented) {}

    void Write(const Json& value) {
        if (const auto* flag = value.AsBool())
            _out += *flag ? "true" : "false";
        else if (const auto* whole = value.AsInt())
            _out += std::to_string(*whole);
        else if (const auto* fraction = value.AsFloat())
            WriteNumber(_out, *fraction);
        else if (const auto* text = value.AsText())
            WriteText(_out, *text);
        else if (const auto* list = value.AsList())
            WriteAll(*list, "[]", [this](const Json& element) { Write(element); });
        else if (const auto* object = value.AsObject())
            WriteAll(*object, "{}", [this](const Json::Member& member) {
                WriteText(_out, member.first);
                _out += _isIndented ? ": " : ":";
                Write(member.second);
            });
        else
            _out += "null";
    }

private:
    template <class Elements, class WriteOne>
    void WriteAll(const Elements& elements, const char* brackets, WriteOne writeOne) {
        _out += brackets[0];
        ++_depth;
        for (const auto& element : elements) {
            if (&element != &elements.front()) _out += ',';
            BreakLine();
            writeOne(element);
        }
        --_depth;
        if (!elements.empty()) BreakLine();
        _out += brackets[1];
    }
    void BreakLine() {
        if (_isIndented) _out.append("\n").append(2 * _depth, ' ');
    }

    std::string& _out;
    bool _isIndented;
    int _depth = 0;
};

}  // namespace

Json::Json() = default;
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

Json::Json(float value) {
    char digits[32];
    const auto end = std::to_chars(digits, digits + sizeof digits, value).ptr;
    double same = value;
    std::from_chars(digits, end, same);
    _value = same;
}

Json Json::Parse(std::string_view text, std::string& error) {
    Json root;
    Builder builder(text, root, error);
    if (nlohmann::json::sax_parse(text.begin(), text.end(), &builder)) return root;
    if (error.empty()) error = "this isn't JSON";
    return {};
}

std::string Json::ToText() const {
    std::string text;
    Writer(text, false).Write(*this);
    return text;
}

std::string Json::ToIndentedText() const {
    std::string text;
    Writer(text, true).Write(*this);
    return text;
}

const Json* Json::Find(std::string_view member) const {
    const Object* object = AsObject();
    if (!object) return nullptr;
    const auto found = std::find_if(object->rbegin(), object->rend(), [&](const auto& m) { return m.first == member; });
    return found == object->rend() ? nullptr : &found->second;
}

const char* Json::KindName() const {
    static constexpr const char* Names[] = {"nothing", "true or false", "a whole number", "a fraction",
                                            "a text",  "a list",        "an object"};
    return Names[_value.index()];
}
