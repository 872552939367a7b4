#include "interface/ui_request.h"

#include <utility>

void UIRequest::SetDone() {
    IsDone = true;
    OnComplete = {};
}

void UIRequest::Complete() {
    IsDone = true;
    if (const auto onComplete = std::exchange(OnComplete, {})) onComplete();
}

std::function<void()> UIRequest::Ending() {
    const auto promise = std::make_shared<char>();
    _promise = promise;
    return [request = shared_from_this(), promise] { request->Complete(); };
}
