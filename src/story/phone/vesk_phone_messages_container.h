#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

class OnClickEvent;
class SceneObject;

// What somebody has written, and what is answered: strips of paper that are pressed one after another.
class VeskPhoneMessagesContainer final : public Component {
    BOOST_DESCRIBE_CLASS(VeskPhoneMessagesContainer, (Component), (), (), (_onClickEvents))

public:
    void Initialize(std::function<void()> onComplete);  // called when the steps of the last one have run
    void Release();
    SceneObject* GetHintObject() const;  // none if nothing is left to press
    bool IsOnlyToBeRead() const { return _onClickEvents.empty(); }

protected:
    void OnCreated() override;

private:
    List<Ref<OnClickEvent>> _onClickEvents;
    Subscription _lastEvent;
};
