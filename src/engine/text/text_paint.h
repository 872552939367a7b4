#pragma once

#include "engine/drawing/painter.h"
#include "engine/text/text_geometry.h"

// What is seen of a text's letters. Widths are in the units of the text's object.
struct TextColors {
    Color letters;
    Color outline, shadow;
    float outlineWidth = 0, shadowBlur = 0;
    Vec2 shadowOffset;
    int visibleCharacters = -1;  // from the first one; -1 for all

    friend bool operator==(const TextColors&, const TextColors&) = default;
};

// A text's letters as triangles of painted pictures. Letters are painted at the very size they have on
// the screen, and those of a text that rests stand on whole pixels, so that type is crisp at any zoom.
class TextPaint {
public:
    void MarkChanged() { _isStale = true; }
    void Draw(Painter& painter, const Affine& toWorld, const TextGeometry& geometry, const TextColors& colors);

private:
    struct Batch {
        const Texture* page;
        std::vector<Vertex> vertices;
        std::vector<int> indices;
    };
    struct Layer {
        float outline, blur;
        Vec2 offset;
        Color color;
        bool hasOwnColors;  // or those given by markup
    };

    bool IsResting(const Affine& toPixels);
    void ChooseScale(float exact, bool isResting);
    void Paint(const TextGeometry& geometry, const TextColors& colors, const Affine& toWorld);
    void AddLetter(const TextGeometry& geometry, const Letter& letter, const Layer& layer, const Affine& toWorld);
    Batch& BatchFor(const Texture* page);

    std::vector<Batch> _batches;  // their memory is used again
    std::size_t _usedBatches = 0, _firstOfLayer = 0;
    TextColors _colors;
    Affine _toPixels, _toWorld;
    long _frame = -1;            // when it was last drawn
    bool _restsInFrame = false;  // and whether it stood there in the frame before
    float _scale = 0;            // at which letters are painted
    unsigned _atlasVersion = 0;
    bool _isStale = true, _wasResting = false;
};
