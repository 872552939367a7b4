#include "kits/meter.h"

#include "engine/base/report.h"
#include "engine/drawing/fill.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

void Meter::Show(int done, int of, float seconds, std::function<void()> onShown) {
    LeavePresses(Object());
    if (done > 0) Appear(Object());
    for (int i = 0; i < static_cast<int>(_marks.size()); ++i) ShowIfSet(_marks[i], {}, i < done);

    auto* picture = Object().Get<Fillable>();
    const float fill = of > 0 ? static_cast<float>(done) / static_cast<float>(of) : 0;
    if (picture && seconds > 0) {
        _filling = FillTo(picture, fill, seconds);
        _filling.OnComplete(std::move(onShown));
        return;
    }
    _filling.Kill();
    if (picture) picture->SetFillAmount(fill);
    if (onShown) onShown();
}

void MgProgressBar::Init(int size, float tweenDuration) {
    _size = size;
    _tweenDuration = tweenDuration;
}

void MgProgressBar::SetProgress(int newValue, bool shouldBeAnimated, std::function<void()> callback) {
    if (newValue < 0 || newValue > _size)
        Report::Warning("MgProgressBar: newValue is bigger than the size or below 0.");
    else
        Show(newValue, _size, shouldBeAnimated ? _tweenDuration : 0, std::move(callback));
}

REGISTER_COMPONENT(Meter);
REGISTER_COMPONENT(MgProgressBar);
