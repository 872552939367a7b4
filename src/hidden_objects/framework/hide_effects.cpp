#include "hidden_objects/framework/hide_effects.h"

#include "engine/input/input_lock.h"

void AdditionalHideEffectsList::Show(Component& host, Callback endFunction, bool isLockUntilFullyEnd,
                                     Callback fullyEndFunction) const {
    if (!_effectsList.empty()) {
        host.StartRoutine(Play(std::move(endFunction), isLockUntilFullyEnd, std::move(fullyEndFunction)));
        return;
    }
    if (endFunction) endFunction();
    if (fullyEndFunction) fullyEndFunction();
}

Routine AdditionalHideEffectsList::Play(Callback endFunction, bool isLockUntilFullyEnd,
                                        Callback fullyEndFunction) const {
    InputLock::Token lock = InputLock::Get().Take(this);
    const auto running = std::make_shared<std::size_t>(0);
    for (const auto& effect : _effectsList) {
        if (!effect) continue;
        const auto hasEnded = std::make_shared<bool>(false);
        ++*running;
        effect->ShowEffect([hasEnded] { *hasEnded = true; }, [running] { --*running; });
        while (!*hasEnded) co_await NextFrame();
    }
    if (!isLockUntilFullyEnd) lock.Release();
    if (endFunction) endFunction();
    while (*running > 0) co_await NextFrame();
    lock.Release();
    if (fullyEndFunction) fullyEndFunction();
}

void AdditionalHideEffectsList::Prepare() const {
    for (const auto& effect : _effectsList)
        if (effect) effect->Prepare();
}

void AdditionalHideEffectsList::Load() const {
    for (const auto& effect : _effectsList)
        if (effect) effect->SetLastState();
}
