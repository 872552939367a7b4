/*
 * Puts a sprite into an image as a task of a queue; it is over at once, so Execute reports the end
 * within the same call.
 */
#include "core/set_background_executor.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"

void SetBackgroundExecutor::Load(const Data& data) { _backgroundImage->SetSprite(data.Sprite); }

void SetBackgroundExecutor::Execute(const Data& data, std::function<void()> onComplete) {
    Load(data);
    onComplete();
}

ExampleController::ExampleController(const Ref<Image>& backgroundImage, const SetBackgroundExecutor::Data& task)
    : _queue({std::make_shared<SetBackgroundExecutor>(backgroundImage)}) {
    // The queue is handed the address of the caller's task, not a copy.
    _queue.Execute({&task});
}

REGISTER_RECORD(SetBackgroundExecutorData);
