#include "engine/ui/text_field.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/typing_place.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/text/unicode.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"

#include <SDL_clipboard.h>
#include <SDL_stdinc.h>

namespace {

constexpr double BlinkSeconds = 0.5;
constexpr float CaretWidth = 2;

std::string FromClipboard() {
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    std::erase_if(copy, [](char c) { return static_cast<unsigned char>(c) < ' '; });
    return copy;
}

std::size_t ByteOf(const std::string& text, int character) { return unicode::FirstCharacters(text, character).size(); }

}  // namespace

// ---- the text

int TextField::Length() const { return unicode::Length(_text); }

void TextField::Set(const std::string& wanted, bool notify) {
    std::string text(_characterLimit > 0 ? unicode::FirstCharacters(wanted, _characterLimit) : wanted);
    if (text == _text) return;
    _text = text;
    _caret = std::min(_caret, Length());
    _selectionStart = std::min(_selectionStart, Length());
    ShowText();
    if (notify) OnValueChanged(text);
}

void TextField::SetLabel(Text* label) {
    _label = label;
    ShowText();
}

void TextField::ShowText() {
    if (_label) {
        _label->SetHasMarkup(false);
        _label->SetText(_text);
    }
    if (_placeholder) _placeholder->SetEnabled(_text.empty());
}

// ---- who is written to

void TextField::OnEnabled() { ShowText(); }

void TextField::OnDisabled() {
    Selectable::OnDisabled();
    Leave();
}

void TextField::Focus() {
    if (_hasFocus || !IsActiveAndEnabled() || !IsInteractable()) return;
    _hasFocus = true;
    _formerText = _text;
    const Box place = UiRect::BoxOf(Object());
    const Affine& toWorld = Object().ToWorld();
    Input& input = Input::Get();
    TellTypingPlace({input.ToScreen(toWorld.Point(place.min)), input.ToScreen(toWorld.Point(place.max))});
    input.BeginTyping();
    Select(Length(), Length());
}

void TextField::Leave() {
    if (!_hasFocus) return;
    _hasFocus = false;
    Input::Get().EndTyping();
    if (_mark) _mark->SetEnabled(false);
    OnEndEdit(std::string(_text));
}

void TextField::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Focus();
    if (_hasFocus) MoveCaret(CharacterAt(event.position), false);
}

// ---- writing

void TextField::OnUpdate() {
    if (!_hasFocus) return;
    const Input& input = Input::Get();
    if (input.WasPressed() && !Pointer::Get().IsHovered(Object())) return Leave();
    if (IsPressed()) MoveCaret(CharacterAt(input.Position()), true);
    if (!input.Typed().empty()) Write(input.Typed());
    HearKeys();
    if (_hasFocus) ShowMark();
}

void TextField::HearKeys() {
    const std::vector<KeyPress> keys = Input::Get().Keys();
    for (const KeyPress& press : keys) {
        if (!_hasFocus) return;
        switch (press.key) {
            case Key::Left:
                MoveCaret(_caret - 1, press.shift);
                break;
            case Key::Right:
                MoveCaret(_caret + 1, press.shift);
                break;
            case Key::Home:
                MoveCaret(0, press.shift);
                break;
            case Key::End:
                MoveCaret(Length(), press.shift);
                break;
            case Key::Backspace:
                Erase(-1);
                break;
            case Key::Delete:
                Erase(1);
                break;
            case Key::Escape:
                SetText(_formerText);
                [[fallthrough]];
            case Key::Enter:
                Leave();
                break;
            case Key::A:
                if (press.control) Select(0, Length());
                break;
            case Key::C:
            case Key::X:
                if (!press.control || Selected().empty()) break;
                SDL_SetClipboardText(Selected().c_str());
                if (press.key == Key::X) Write("");
                break;
            case Key::V:
                if (press.control) Write(FromClipboard());
                break;
            default:
                break;
        }
    }
}

void TextField::Write(const std::string& text) {
    const int from = std::min(_caret, _selectionStart), to = std::max(_caret, _selectionStart);
    std::string written = text;
    if (_characterLimit > 0)
        written = unicode::FirstCharacters(text, std::max(_characterLimit - (Length() - (to - from)), 0));
    const std::size_t first = ByteOf(_text, from), last = ByteOf(_text, to);
    const std::string changed = _text.substr(0, first) + written + _text.substr(last);
    const bool isNew = changed != _text;
    Set(changed, false);
    const int caret = from + unicode::Length(written);
    Select(caret, caret);
    if (isNew) OnValueChanged(std::string(_text));
}

void TextField::Erase(int step) {
    if (_caret == _selectionStart) MoveCaret(_caret + step, true);
    if (_caret != _selectionStart) Write("");
}

std::string TextField::Selected() const {
    const std::size_t first = ByteOf(_text, std::min(_caret, _selectionStart));
    return _text.substr(first, ByteOf(_text, std::max(_caret, _selectionStart)) - first);
}

// ---- caret and selection

void TextField::Select(int from, int to) {
    _selectionStart = std::clamp(from, 0, Length());
    _caret = std::clamp(to, 0, Length());
    _lastMove = Clock::Get().RealNow();
}

void TextField::MoveCaret(int to, bool selects) {
    if (to != _caret || !selects) Select(selects ? _selectionStart : to, to);
}

float TextField::PlaceOf(int character) const {
    const auto& letters = _label->Letters();
    for (const Letter& letter : letters)
        if (letter.character >= character) return letter.pen.x;
    return letters.empty() ? _label->Bounds().Middle().x : letters.back().pen.x + letters.back().advance;
}

int TextField::CharacterAt(Vec2 world) const {
    if (!_label) return Length();
    const float place = _label->Object().ToWorld().InversePoint(world).x;
    for (const Letter& letter : _label->Letters())
        if (place < letter.pen.x + letter.advance / 2) return letter.character;
    return Length();
}

// One picture is both: a thin blinking line, or a veil over what is selected.
void TextField::ShowMark() {
    if (!_label) return;
    if (!_mark) {
        SceneObject& object = World::Get().Create("mark", &_label->Object());
        object.AddComponent<UiRect>();
        _mark = &object.AddComponent<Image>();
        _mark->SetRaycastTarget(false);
    }
    const bool isCaret = _caret == _selectionStart;
    const double rested = Clock::Get().RealNow() - _lastMove;
    _mark->SetEnabled(!isCaret || std::fmod(rested, 2 * BlinkSeconds) < BlinkSeconds);
    _mark->SetColor(_markColor.WithAlpha(isCaret ? 1 : 0.35f));

    const float from = PlaceOf(std::min(_caret, _selectionStart)), to = PlaceOf(std::max(_caret, _selectionStart));
    const auto& letters = _label->Letters();
    const float size = _label->Size();
    const float middle = letters.empty() ? _label->Bounds().Middle().y : letters.front().pen.y + size * 0.3f;
    _mark->Object().Get<UiRect>()->SetSizeDelta({isCaret ? CaretWidth : to - from, size * 1.1f});
    _mark->Object().SetLocalPosition({(from + to) / 2, middle});
}

REGISTER_COMPONENT(TextField);
