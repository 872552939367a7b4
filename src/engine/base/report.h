#pragma once

#include <string>
#include <vector>

// What went wrong, told once and in plain words; play goes on.
namespace Report {

enum class Level { Note, Warning, Error };

void Note(const std::string& text);
void Warning(const std::string& text);
void Error(const std::string& text);

// Collects instead of printing while it lives: a test reads what was reported.
class Capture {
public:
    Capture();
    ~Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;

    const std::vector<std::string>& Lines() const { return _lines; }
    bool Has(const std::string& part) const;
    int Count(const std::string& part) const;

private:
    friend void Write(Level, const std::string&);
    std::vector<std::string> _lines;
    Capture* _former;
};

// Hands what this thread reports while it lives to somebody who can add more to it.
class Aside {
public:
    explicit Aside(std::string& text);
    ~Aside();
    Aside(const Aside&) = delete;
    Aside& operator=(const Aside&) = delete;

private:
    std::string* _former;
};

}  // namespace Report
