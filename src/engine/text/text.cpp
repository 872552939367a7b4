#include "engine/text/text.h"

#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/fonts.h"
#include "engine/ui/canvas_group.h"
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
    if (const std::string& language = Strings::Get().Language(); language != _language) {
        const std::string* found = _localized.Find();
        if (!found)
            Report::Warning(Object().Path() + ": there is no text '" + _localized.entry + "' in table '" +
                            _localized.table + "'");
        _translation = found ? *found : "NOT FOUND!";
        _language = language;
    }
    return _translation;
}
void Text::SetText(const std::string& text) {
    _text = text;
    _localized = {};
}
void Text::SetLocalizedText(const LocalizedString& text) {
    _localized = text;
    _language.clear();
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
    if (Assign(_overflow, overflow)) Reshape();
    _hasChanged = true;
}
void Text::Reshape() {
    _shape.reset();
    _hasChanged = true;
}

void Text::SetAlign(TextAlign align, TextAnchor anchor) {
    _hasChanged |= Assign(_align, align) | Assign(_anchor, anchor);
}
void Text::SetWraps(bool wraps) { _hasChanged |= Assign(_wraps, wraps); }
void Text::SetLineSpacing(float factor) { _hasChanged |= Assign(_lineSpacing, factor); }
void Text::SetMargins(const Vec4& margins) { _hasChanged |= Assign(_margins, margins); }
void Text::SetRoom(Vec2 size) { _hasChanged |= Assign(_room, size); }

void Text::SetOutline(float width, const Color& color) {
    _outlineWidth = width;
    _outlineColor = color;
}
void Text::SetShadow(Vec2 offset, float blur, const Color& color) {
    _shadowOffset = offset;
    _shadowBlur = blur;
    _shadowColor = color;
}

const TextShape& Text::Shaped() {
    const std::string& text = GetText();
    if (!_shape || _shapedText != text) {
        _shape = Shape(_hasMarkup ? ReadMarkup(text) : WithoutMarkup(text), Fonts::Get().OrStandIn(_font), _size,
                       _overflow == TextOverflow::Ellipsis);
        _shapedText = text;
    }
    return *_shape;
}

TextFormat Text::Format() const {
    return {_align, _anchor, _overflow, _wraps, _lineSpacing, _size > 0 ? _smallestSize / _size : 1};
}

Box Text::Room() const {
    const UiRect* rect = Object().Get<UiRect>();
    const Box room = rect ? rect->LocalBox() : Box::Around({}, _room);
    return {{room.min.x + _margins.x, room.min.y + _margins.w}, {room.max.x - _margins.z, room.max.y - _margins.y}};
}

bool Text::HasChanged() const { return _hasChanged || _shapedText != GetText() || _builtRoom != Room(); }

void Text::Rebuild() {
    _builtRoom = Room();
    _geometry = BuildGeometry(Shaped(), Format(), _builtRoom);
    _hasChanged = false;
    _paint.MarkChanged();
    OnRebuilt();
}

const TextGeometry& Text::Geometry() {
    if (HasChanged()) Rebuild();
    return _geometry;
}

int Text::CharacterCount() { return Shaped().TextEnd(); }
const std::vector<Letter>& Text::Letters() { return Geometry().letters; }
Box Text::Bounds() { return Geometry().bounds; }
int Text::LineCount() { return Geometry().lineCount; }
std::span<Vec2> Text::Corners() {
    Geometry();
    return _geometry.corners;
}

Vec2 Text::PreferredSize(float width) {
    const Vec2 margins{_margins.x + _margins.z, _margins.y + _margins.w};
    TextFormat format = Format();
    format.overflow = TextOverflow::Overflow;
    const Vec2 room{width > 0 ? std::max(width - margins.x, 1.0f) : 0, 0};
    return LayOut(Shaped(), format, room).bounds.Size() + margins;
}

void Text::Draw(Painter& painter) {
    const TextGeometry& geometry = Geometry();
    const float alpha = CanvasGroup::AlphaOf(Object());
    const auto faded = [](const Color& color, float by) { return color.WithAlpha(color.a * by); };
    const Color letters = faded(_color, alpha);
    if (letters.a <= 0) return;
    _paint.Draw(painter, Object().ToWorld(), geometry,
                {letters, faded(_outlineColor, letters.a), faded(_shadowColor, letters.a), _outlineWidth, _shadowBlur,
                 _shadowOffset, _visibleCharacters});
}

REGISTER_COMPONENT(Text);
