#pragma once

#include "engine/reflection/bound_event.h"
#include "engine/ui/selectable.h"

#include <string>

class Image;
class Text;

// A line that the player writes.
class TextField : public Selectable {
    BOOST_DESCRIBE_CLASS(TextField, (Selectable), (SetText, Focus, Leave, OnValueChanged, OnEndEdit), (),
                         (_text, _label, _placeholder, _characterLimit, _markColor))

public:
    BoundEvent<const std::string&> OnValueChanged;  // also when code changes it
    BoundEvent<const std::string&> OnEndEdit;       // with Enter, or when the player turns to something else

    const std::string& GetText() const { return _text; }
    void SetText(const std::string& text) { Set(text, true); }
    void SetTextWithoutNotify(const std::string& text) { Set(text, false); }
    void SetLabel(Text* label);  // shows it
    void SetCharacterLimit(int limit) { _characterLimit = limit; }

    bool HasFocus() const { return _hasFocus; }
    void Focus();  // from now on it gets what is typed
    void Leave();

    // The selection, in characters. It is empty where both are equal.
    void Select(int from, int to);

    void OnPointerDown(const PointerEvent& event) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    void Set(const std::string& text, bool notify);
    void ShowText();
    void ShowMark();

    void HearKeys();
    void Write(const std::string& text);  // in place of the selection
    void Erase(int step);
    void MoveCaret(int to, bool selects);
    std::string Selected() const;

    int Length() const;
    float PlaceOf(int character) const;  // in the label's space
    int CharacterAt(Vec2 world) const;

    std::string _text;
    Ref<Text> _label;
    Ref<Drawable> _placeholder;  // seen while the line is empty
    int _characterLimit = 0;
    Color _markColor{0.2f, 0.5f, 0.6f, 1};  // of caret and selection

    bool _hasFocus = false;
    std::string _formerText;
    int _caret = 0, _selectionStart = 0;
    double _lastMove = 0;
    Ref<Image> _mark;
};
