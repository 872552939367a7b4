#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/content/strings.h"
#include "engine/text/text_paint.h"
#include "engine/ui/graphic.h"

#include <span>

// A text on the screen, in the world as in the interface. It fills its object's UiRect or, without
// one, a room of its own around its object; a room of size 0 has no limit.
class Text : public Graphic {
    BOOST_DESCRIBE_CLASS(Text, (Graphic), (SetText), (),
                         (_text, _localized, _font, _size, _align, _anchor, _overflow, _smallestSize, _wraps,
                          _hasMarkup, _lineSpacing, _margins, _room, _outlineWidth, _outlineColor, _shadowOffset,
                          _shadowBlur, _shadowColor))

public:
    // What it says. Markup: <b> <i> <size=26> <color=#RRGGBBAA> <br>.
    const std::string& GetText() const;
    void SetText(const std::string& text);
    void SetLocalizedText(const LocalizedString& text);  // follows the game's language from now on
    bool IsLocalized() const { return !_localized.IsEmpty(); }
    void SetHasMarkup(bool hasMarkup);                                    // else < and > are characters like others
    int CharacterCount() const;                                           // as shown
    void SetVisibleCharacters(int count) { _visibleCharacters = count; }  // from the first one; -1: all

    // How it looks.
    const Asset<Font>& GetFont() const { return _font; }  // none: the first stand-in
    void SetFont(const Asset<Font>& font);
    float Size() const { return _size; }
    void SetSize(float size);
    void SetOutline(float width, const Color& color);
    void SetShadow(Vec2 offset, float blur, const Color& color);

    // How it fills its room.
    void SetAlign(TextAlign align, TextAnchor anchor);
    void SetOverflow(TextOverflow overflow, float smallestSize = 0);
    void SetWraps(bool wraps);
    void SetLineSpacing(float factor);
    const Vec4& Margins() const { return _margins; }  // left, top, right, bottom
    void SetMargins(const Vec4& margins);
    void SetRoom(Vec2 size);
    Vec2 PreferredSize(float width = 0) const;  // with its margins; width 0: as wide as it likes

    // For effects that bend or shake letters: Corners() may be moved, four to each visible letter, and
    // stay so until the letters are placed anew. ShowCorners makes the moved ones seen.
    bool HasChanged() const;  // since the letters were placed
    void MarkChanged() { _built.isStale = true; }
    void Rebuild() const;  // places them now instead of when they're needed
    Event<> OnRebuilt;     // the place to bend them again
    const std::vector<Letter>& Letters() const;
    std::span<Vec2> Corners();
    void ShowCorners() { _built.paint.MarkChanged(); }
    Box Bounds() const;
    int LineCount() const;

    Vec2 NativeSize() const override;
    bool Contains(Vec2 world) const override;  // never in the world: there the pointer goes through it
    bool HasLetters() const override { return true; }

protected:
    void Paint(Painter& painter) const override;

private:
    void Reshape();  // its letters or their sizes are others
    const TextGeometry& Geometry() const;
    const TextShape& Shaped() const;
    TextFormat Format() const;
    Box Room() const;  // without the margins

    std::string _text;
    LocalizedString _localized;  // counts instead, if there is one
    Asset<Font> _font;
    float _size = 24;
    TextAlign _align = TextAlign::Center;
    TextAnchor _anchor = TextAnchor::Middle;
    TextOverflow _overflow = TextOverflow::Overflow;
    float _smallestSize = 0;
    bool _wraps = true, _hasMarkup = true;
    float _lineSpacing = 1;
    Vec4 _margins;
    Vec2 _room;
    float _outlineWidth = 0;
    Color _outlineColor{0, 0, 0, 1};
    Vec2 _shadowOffset{0, -2};
    float _shadowBlur = 0;
    Color _shadowColor{0, 0, 0, 0};

    int _visibleCharacters = -1;

    // Worked out from all of the above when it's needed.
    struct Built {
        std::string translation, language;  // the text's, and what it is in
        std::optional<TextShape> shape;
        std::string shapedText;
        TextGeometry geometry;
        Box room;
        bool isStale = true;
        TextPaint paint;
    };
    mutable Built _built;
};
