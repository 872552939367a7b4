#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <memory>

// What a scene shows when something is found or completed. The kinds are in hide_effect_kinds.h.
class AdditionalHideEffectBase : public Record {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectBase, (Record), (), (), ())

public:
    using Callback = std::function<void()>;

    virtual void Prepare() const {}  // what it will show lies over the scene all the time

    // The end lets the next one begin, the full end comes when all of it is over.
    virtual void ShowEffect(Callback endFunction, Callback fullyEndFunction) = 0;
    virtual void SetLastState() = 0;  // what playing it leaves, at once
};

// Several of them one after another, with the input locked meanwhile.
class AdditionalHideEffectsList {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectsList, (), (), (), (_effectsList))

public:
    using Callback = std::function<void()>;

    // Runs on the host and ends with it. The input is free again at the end or, if wanted, at the full end.
    void Show(Component& host, Callback endFunction, bool isLockUntilFullyEnd, Callback fullyEndFunction) const;
    void Load() const;
    void Prepare() const;
    void Add(std::unique_ptr<AdditionalHideEffectBase> effect) { _effectsList.push_back(std::move(effect)); }
    bool IsEffectsListEmpty() const { return _effectsList.empty(); }

private:
    Routine Play(Callback endFunction, bool isLockUntilFullyEnd, Callback fullyEndFunction) const;

    List<std::unique_ptr<AdditionalHideEffectBase>> _effectsList;
};
