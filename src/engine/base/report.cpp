#include "engine/base/report.h"

#include "engine/base/content_errors.h"
#include "engine/base/report_printing.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>
#include <utility>

namespace Report {
namespace {

#ifdef DEVELOPER_LOG
constexpr bool NotesArePrinted = true;
#else
constexpr bool NotesArePrinted = false;
#endif

std::mutex s_mutex;  // pictures and sounds report from their loading threads
Capture* s_capture = nullptr;
bool s_isPrinted = true;
std::atomic_int s_contentErrors = 0;
thread_local std::string* s_aside = nullptr;

}  // namespace

void Write(Level level, const std::string& text) {
    if (s_aside) {
        s_aside->append(s_aside->empty() ? "" : "; ").append(text);
        return;
    }
    static constexpr const char* Prefixes[] = {"", "warning: ", "error: "};
    const std::string line = Prefixes[static_cast<int>(level)] + text;
    const std::lock_guard guard(s_mutex);
    if (s_capture)
        s_capture->_lines.push_back(line);
    else if (s_isPrinted && (level != Level::Note || NotesArePrinted))
        std::fprintf(stderr, "%s\n", line.c_str());
}

void Note(const std::string& text) { Write(Level::Note, text); }
void Warning(const std::string& text) { Write(Level::Warning, text); }
void Error(const std::string& text) { Write(Level::Error, text); }

void ContentError(const std::string& text) {
    if (!s_aside) ++s_contentErrors;
    Error(text);
}

int ContentErrors() { return s_contentErrors; }

void SetPrinted(bool isPrinted) {
    const std::lock_guard guard(s_mutex);
    s_isPrinted = isPrinted;
}

Capture::Capture() {
    const std::lock_guard guard(s_mutex);
    _former = s_capture;
    s_capture = this;
}

Capture::~Capture() {
    const std::lock_guard guard(s_mutex);
    s_capture = _former;
}

bool Capture::Has(const std::string& part) const { return Count(part) > 0; }

int Capture::Count(const std::string& part) const {
    return static_cast<int>(
        std::count_if(_lines.begin(), _lines.end(), [&](const auto& line) { return line.find(part) != line.npos; }));
}

Aside::Aside(std::string& text) : _former(std::exchange(s_aside, &text)) {}
Aside::~Aside() { s_aside = _former; }

}  // namespace Report
