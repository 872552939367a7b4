/*
 * Keeps the settings of a text and works out its letters only when something asks for them. The
 * costly results are cached in two stages: the shape, which depends on the characters, font, size,
 * markup and need for an ellipsis, and the geometry, which also depends on the format and the
 * room. Setters drop the shape or merely mark the geometry stale, and readers of the geometry
 * rebuild it first if needed. Outline, shadow and the visible count are handed over at each
 * painting and need no rebuild.
 */
#include "engine/text/text.h"

#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/fonts.h"
#include "engine/ui/ui_rect.h"

namespace {

template <class T>
bool Assign(T& field, const T& value) {
    if (field == value) return false;
    field = value;
    return true;
}

}  // namespace

const std::string& Text::GetText() const {
    if (_localized.IsEmpty()) return _text;
    // Looks the entry up once per language, so a missing one isn't reported again at each call.
    if (const std::string& language = Strings::Get().Language(); language != _built.language) {
        const std::string* found = _localized.Find();
        if (!found)
            Report::Warning(Object().Path() + ": there is no text '" + _localized.entry + "' in table '" +
                            _localized.table + "'");
        _built.translation = found ? *found : "NOT FOUND!";
        _built.language = language;
    }
    return _built.translation;
}
void Text::SetText(const std::string& text) {
    // Nothing is marked stale: HasChanged compares the characters themselves, so setting the same
    // text again costs no rebuild.
    _text = text;
    _localized = {};
}
void Text::SetLocalizedText(const LocalizedString& text) {
    _localized = text;
    // Forgetting the language makes GetText look up the new entry.
    _built.language.clear();
}

void Text::SetHasMarkup(bool hasMarkup) {
    if (Assign(_hasMarkup, hasMarkup)) Reshape();
}
void Text::SetFont(const Asset<Font>& font) {
    if (Assign(_font, font)) Reshape();
}
void Text::SetSize(float size) {
    if (Assign(_size, size)) Reshape();
}
void Text::SetOverflow(TextOverflow overflow, float smallestSize) {
    _smallestSize = smallestSize;
    // The shape is made with or without an ellipsis, so another overflow needs a new one. The
    // smallest size matters only to the layout.
    if (Assign(_overflow, overflow)) Reshape();
    _built.isStale = true;
}
void Text::Reshape() {
    _built.shape.reset();
    _built.isStale = true;
}

void Text::SetAlign(TextAlign align, TextAnchor anchor) {
    // A single | on purpose: || would skip the second assignment once the first one changed
    // something.
    _built.isStale |= Assign(_align, align) | Assign(_anchor, anchor);
}
void Text::SetWraps(bool wraps) { _built.isStale |= Assign(_wraps, wraps); }
void Text::SetLineSpacing(float factor) { _built.isStale |= Assign(_lineSpacing, factor); }
void Text::SetMargins(const Vec4& margins) { _built.isStale |= Assign(_margins, margins); }
void Text::SetRoom(Vec2 size) { _built.isStale |= Assign(_room, size); }

void Text::SetOutline(float width, const Color& color) {
    _outlineWidth = width;
    _outlineColor = color;
}
void Text::SetShadow(Vec2 offset, float blur, const Color& color) {
    _shadowOffset = offset;
    _shadowBlur = blur;
    _shadowColor = color;
}

const TextShape& Text::Shaped() const {
    const std::string& text = GetText();
    if (!_built.shape || _built.shapedText != text) {
        _built.shape = Shape(_hasMarkup ? ReadMarkup(text) : WithoutMarkup(text), Fonts::Get().OrStandIn(_font), _size,
                             _overflow == TextOverflow::Ellipsis);
        _built.shapedText = text;
        _built.isStale = true;
    }
    return *_built.shape;
}

TextFormat Text::Format() const {
    // The layout wants a scale: a size of 24 with a smallest size of 12 gives 0.5. A size of 0
    // gives 1 instead of a division by zero.
    return {_align, _anchor, _overflow, _wraps, _lineSpacing, _size > 0 ? _smallestSize / _size : 1};
}

Box Text::Room() const {
    const Box room = Rect() ? LocalBox() : Box::Around({}, _room);
    // With y up, the bottom margin w raises `min` and the top margin y lowers `max`.
    return {{room.min.x + _margins.x, room.min.y + _margins.w}, {room.max.x - _margins.z, room.max.y - _margins.y}};
}

bool Text::HasChanged() const { return _built.isStale || _built.shapedText != GetText() || _built.room != Room(); }

void Text::Rebuild() const {
    _built.room = Room();
    _built.geometry = BuildGeometry(Shaped(), Format(), _built.room);
    // Only after Shaped(), which marks the geometry stale when it shapes anew, and before
    // OnRebuilt, so that listeners can ask for Corners() without starting another rebuild.
    _built.isStale = false;
    _built.paint.MarkChanged();
    OnRebuilt();
}

const TextGeometry& Text::Geometry() const {
    if (HasChanged()) Rebuild();
    return _built.geometry;
}

int Text::CharacterCount() const { return Shaped().TextEnd(); }
const std::vector<Letter>& Text::Letters() const { return Geometry().letters; }
Box Text::Bounds() const { return Geometry().bounds; }
int Text::LineCount() const { return Geometry().lineCount; }
std::span<Vec2> Text::Corners() {
    // Brings the corners up to date first. The next rebuild replaces them, so the span shouldn't
    // be kept beyond it.
    Geometry();
    return _built.geometry.corners;
}

Vec2 Text::PreferredSize(float width) const {
    const Vec2 margins{_margins.x + _margins.z, _margins.y + _margins.w};
    TextFormat format = Format();
    format.overflow = TextOverflow::Overflow;
    // At least 1, because 0 would mean no limit. A width of 100 with margins of 10 on both sides
    // wraps at 80, and the 20 are added back below.
    const Vec2 room{width > 0 ? std::max(width - margins.x, 1.0f) : 0, 0};
    return LayOut(Shaped(), format, room).bounds.Size() + margins;
}

Vec2 Text::NativeSize() const { return PreferredSize(_room.x); }

bool Text::Contains(Vec2 world) const { return Rect() && Graphic::Contains(world); }

void Text::Paint(Painter& painter) const {
    const TextGeometry& geometry = Geometry();
    // Its alpha counts twice for what lies beneath: at 0.5 an opaque outline is drawn with 0.25.
    const Color letters = ShownColor();
    // What lies under the letters fades ahead of them, or it would darken them from below.
    const auto faded = [&](const Color& color) { return color.WithAlpha(color.a * letters.a * letters.a); };
    _built.paint.Draw(painter, Object().ToWorld(), geometry,
                      {letters, faded(_outlineColor), faded(_shadowColor), _outlineWidth, _shadowBlur, _shadowOffset,
                       _visibleCharacters});
}

REGISTER_COMPONENT(Text);
