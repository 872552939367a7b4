#include "story/diary/diary_layer.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "story/diary/diary_manager.h"

#include <algorithm>
#include <sstream>

std::string KeyOf(DiaryName name) { return reflection::TypeOf<DiaryName>().WriteKey(&name); }

DiaryName DiaryNamed(const std::string& key) {
    for (const auto& entry : reflection::EntriesOf(boost::describe::describe_enumerators<DiaryName>()))
        if (entry.name == key) return static_cast<DiaryName>(entry.value);
    return DiaryName::Janet;
}

std::vector<SceneObject*> DiaryPage::GetHintObject() {
    DiaryManager::Instance->SetDiaryState(false);
    return {};
}

// ---- lines

int DiaryLines::Write(const std::string& note) {
    constexpr float Gap = 16;
    if (!_line || _columns.empty()) return 0;
    Text& line = Instantiate(*_line, &_columns[_column]->Object());
    line.SetText(LocalizationController::GetLocalizedString(Texts, note));
    const Vec2 room = _columns[_column]->Size();
    const float height = line.PreferredSize(room.x).y;
    if (_used > 0 && _used + height > room.y && _column + 1 < _columns.size()) {
        ++_column;
        _used = 0;
        line.Object().SetParent(&_columns[_column]->Object(), Keep::LocalPlace);
    }
    auto& rect = line.Object().Need<UiRect>();
    rect.SetSize({room.x, height});
    line.Object().SetLocalPosition({0, room.y / 2 - _used - height / 2});
    line.Object().SetActive(true);
    _used += height + Gap;
    _written.push_back(line.Object());
    return static_cast<int>(_column / 2);
}

void DiaryLines::Clear() {
    for (const auto& line : std::exchange(_written, {}))
        if (line) World::Get().Destroy(*line);
    _column = 0;
    _used = 0;
}

void DiaryLayer::ShowTab(bool isAmongOthers, bool isTurned) const {
    if (_openButton) _openButton->Object().SetActive(isAmongOthers);
    if (_closeButton) _closeButton->Object().SetActive(isTurned);
}

// ---- notes

std::string DiaryLayer::NoteKey(const std::string& note) const {
    return PlayerInfo::Instance->PlayerName() + "_" + KeyOf(_setName) + "_" + note;
}
std::string DiaryLayer::PageKey() const { return KeyOf(_setName) + "_lastAvailablePage"; }
std::string DiaryLayer::LinesKey() const { return KeyOf(_setName) + "_lines"; }

bool DiaryLayer::IsUsed() const { return _setName == DiaryName::Janet || SaverAdapter::GetBool(KeyOf(_setName)); }
bool DiaryLayer::HasNote(const std::string& note) const { return SaverAdapter::GetBool(NoteKey(note)); }

void DiaryLayer::AddNote(const std::string& note) {
    const auto own = _setObjects.find(note);
    auto* const lines = Object().Get<DiaryLines>();
    if (own != _setObjects.end()) {
        if (own->second.setObject) own->second.setObject->SetActive(true);
        RaiseLastPage(own->second.setPage);
    } else if (lines) {
        SaverAdapter::SetString(LinesKey(), SaverAdapter::GetString(LinesKey()) + note + " ");
        RaiseLastPage(lines->Write(note));
    } else {
        return Report::Warning(Object().Path() + " has no note " + note);
    }
    SaverAdapter::SetBool(KeyOf(_setName), true);
    SaverAdapter::SetBool(NoteKey(note), true);
    SaverAdapter::Save();
    SetPages();
}

void DiaryLayer::ShowNotes() {
    for (const auto& [note, own] : _setObjects)
        if (own.setObject) own.setObject->SetActive(HasNote(note));
    if (auto* lines = Object().Get<DiaryLines>()) {
        lines->Clear();
        std::istringstream written(SaverAdapter::GetString(LinesKey()));
        for (std::string note; written >> note;) lines->Write(note);
    }
    _setPage = std::min(_setPage, LastPage());
    ShowPage();
}

// ---- pages

int DiaryLayer::LastPage() const { return SaverAdapter::GetInt(PageKey()); }

void DiaryLayer::RaiseLastPage(int page) const {
    if (page > LastPage() && page < static_cast<int>(_diaryPages.size())) SaverAdapter::SetInt(PageKey(), page);
}

void DiaryLayer::OnEnabled() {
    SetButtons();
    SetPages();
}

void DiaryLayer::SetButtons() {
    if (!_nextPage || !_previousPage) return;
    _nextPage->OnClick.Clear();
    _previousPage->OnClick.Clear();
    _nextPage->OnClick.Add(this, &DiaryLayer::Next);
    _previousPage->OnClick.Add(this, &DiaryLayer::Previous);
}

void DiaryLayer::SetPages() {
    const int last = LastPage();
    if (_nextPage) _nextPage->Object().SetActive(last != 0 && _setPage != last);
    if (_previousPage) _previousPage->Object().SetActive(last != 0 && _setPage != 0);
}

void DiaryLayer::MovePage(int increment) {
    if (_setPage + increment > LastPage() || _setPage + increment < 0) return;
    _setPage += increment;
    SetPages();
    ShowPage();
}

void DiaryLayer::MoveLastAvailable() {
    _setPage = LastPage();
    SetPages();
    ShowPage();
}

void DiaryLayer::ShowPage() const {
    for (int page = 0; page < static_cast<int>(_diaryPages.size()); ++page)
        if (_diaryPages[page]) _diaryPages[page]->Object().SetActive(page == _setPage);
}

REGISTER_COMPONENT(DiaryPage);
REGISTER_COMPONENT(DiaryLines);
REGISTER_COMPONENT(DiaryLayer);
