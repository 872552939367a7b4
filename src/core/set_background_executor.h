#pragma once

#include "core/task_queue.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/ref.h"

class Image;

struct SetBackgroundExecutorData : ATaskData {
    BOOST_DESCRIBE_CLASS(SetBackgroundExecutorData, (), (Sprite), (), ())
    Asset<::Sprite> Sprite;
};

// Shows another picture in the background.
class SetBackgroundExecutor final : public ATypedTaskExecutor<SetBackgroundExecutorData> {
public:
    using Data = SetBackgroundExecutorData;
    explicit SetBackgroundExecutor(const Ref<Image>& backgroundImage) : _backgroundImage(backgroundImage) {}

protected:
    void Execute(const Data& data, std::function<void()> onComplete) override;
    void Load(const Data& data) override;

private:
    Ref<Image> _backgroundImage;
};

// How a queue is used: with an executor for each kind of task, and a list of tasks.
class ExampleController {
public:
    ExampleController(const Ref<Image>& backgroundImage, const SetBackgroundExecutor::Data& task);

private:
    TaskQueue _queue;
};
