#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A value of a JSON text. Whole numbers and fractions stay what they are through reading and writing,
// and members keep their order.
class Json {
public:
    using List = std::vector<Json>;
    using Member = std::pair<std::string, Json>;
    using Object = std::vector<Member>;

    Json();
    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(const Json&);
    Json& operator=(Json&&) noexcept;
    ~Json();
    Json(std::nullptr_t) {}
    Json(std::same_as<bool> auto value) : _value(value) {}  // no pointer slips in as true
    Json(int value) : _value(std::int64_t{value}) {}
    Json(std::int64_t value) : _value(value) {}
    Json(float value);  // keeps the shortest digits that read back as the same float
    Json(double value) : _value(value) {}
    Json(const char* text) : _value(std::string(text)) {}
    Json(std::string text) : _value(std::move(text)) {}
    Json(List list) : _value(std::move(list)) {}
    Json(Object object) : _value(std::move(object)) {}

    // Null with a message of line and column in `error` when the text isn't JSON.
    static Json Parse(std::string_view text, std::string& error);
    std::string ToText() const;          // on one line, without spaces
    std::string ToIndentedText() const;  // for people

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    const bool* AsBool() const { return std::get_if<bool>(&_value); }
    const std::int64_t* AsInt() const { return std::get_if<std::int64_t>(&_value); }
    const double* AsFloat() const { return std::get_if<double>(&_value); }
    const std::string* AsText() const { return std::get_if<std::string>(&_value); }
    const List* AsList() const { return std::get_if<List>(&_value); }
    const Object* AsObject() const { return std::get_if<Object>(&_value); }
    List* AsList() { return std::get_if<List>(&_value); }
    Object* AsObject() { return std::get_if<Object>(&_value); }

    const Json* Find(std::string_view member) const;  // none too if this is no object; the last one counts
    const char* KindName() const;                     // "a text", "a list"..., for messages

    friend bool operator==(const Json&, const Json&) = default;

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Object> _value;
};
