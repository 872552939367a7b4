#pragma once

#include "kits/pictures.h"

// A place that shows a picture once something is in it. Until then it may be faint, or not to be seen at all.
class PicturePlace {
public:
    explicit PicturePlace(SceneObject& place)
        : _place(place), _empty(place.Need<Pictured>().GetSprite()), _emptyColor(OwnPicture(place)->GetColor()) {}

    void Show(const Asset<Sprite>& picture) const {  // none: it is empty
        _place->Need<Pictured>().SetSprite(picture ? picture : _empty);
        const Color full = _empty ? _emptyColor.WithAlpha(1) : Color();  // else it was only a coloured plate
        OwnPicture(*_place)->SetColor(picture ? full : _emptyColor);
    }

private:
    Ref<SceneObject> _place;
    Asset<Sprite> _empty;
    Color _emptyColor;
};
