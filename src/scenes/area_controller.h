#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>
#include <vector>

class IHintable;

// A place that remembers what has been done in it, and shows it again when the player comes back: a
// location, or all close-ups of the inventory together.
class AreaController : public Component {
    BOOST_DESCRIBE_CLASS(AreaController, (Component), (), (), ())

public:
    using Objects = std::vector<Ref<SceneObject>>;

    const std::string& AreaName() const { return _areaName; }
    bool IsLoading() const { return _isLoading; }  // until everything done is shown again

    void LoadArea();
    virtual void LoadAreaSpecific(std::function<void()> onComplete) = 0;
    virtual Objects GetAllActiveObjects() const = 0;
    virtual List<Ref<IHintable>> GetIHintables() const = 0;

    // Notes that can only be read are nothing to be done.
    static bool ShouldNoteBeRemovedFromAreaEvents(const SceneObject& note);
    static bool ShouldNoteBeRemovedFromAreaEvents(const IHintable* note);

    // A search has the lower edge of the screen for itself: then the things carried are shown only after it.
    static inline Event<bool&> IsBarTaken;  // whoever has it says so
    static inline Event<> OnBarFree;

protected:
    static bool MayShowInventory();
    void LoadEvents(const Objects& loadingEvents, const std::string& areaName);

    std::string _areaName;
    bool _isLoading = true;

private:
    void OnLoadComplete();
    void ShowInventory();
};
