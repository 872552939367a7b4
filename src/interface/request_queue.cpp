#include "interface/request_queue.h"

#include "engine/base/report.h"

#include <algorithm>

void RequestQueue::Add(const std::string& id, int priority, std::unique_ptr<InterfaceRequestHandler> handler) {
    _container[id] = {priority, std::move(handler)};
}

int RequestQueue::PriorityOf(const UIRequest& request) const {
    const auto way = _container.find(request.Id);
    return way == _container.end() ? 0 : way->second.priority;
}

bool RequestQueue::HasMostUrgent() const {
    return std::any_of(_requests.begin(), _requests.end(),
                       [this](const auto& request) { return PriorityOf(*request) == 0; });
}

void RequestQueue::Push(UIRequests batch) {
    std::erase(batch, nullptr);
    if (batch.empty()) return;
    const int priority = PriorityOf(*batch.front());
    const auto place = std::find_if(_requests.begin(), _requests.end(),
                                    [&](const auto& waiting) { return PriorityOf(*waiting) > priority; });
    _requests.insert(place, batch.begin(), batch.end());
    if (_running.expired()) _host.StartRoutine(ExecuteRequests());
}

Routine RequestQueue::ExecuteRequests() {
    const auto running = std::make_shared<char>();
    _running = running;
    while (!_requests.empty()) {
        const std::shared_ptr<UIRequest> request = _requests.front();
        _currentRequest = request;
        Execute(*request);
        std::erase(_requests, request);  // by now, others may stand before it
        co_await NextFrame();
        co_await WatchOver(request);
    }
    _currentRequest = nullptr;
}

void RequestQueue::ExecuteNow(const std::shared_ptr<UIRequest>& request) {
    Execute(*request);
    if (!request->IsDone) _host.StartRoutine(WatchOver(request));
}

void RequestQueue::Execute(UIRequest& request) {
    const auto way = _container.find(request.Id);
    if (way == _container.end()) return Report::Error("the interface knows no request called '" + request.Id + "'");
    try {
        const std::string problem = way->second.handler->Execute(request);
        if (!problem.empty()) Report::Warning(problem);
    } catch (const std::exception& e) {
        Report::Error("the interface failed on the request '" + request.Id + "': " + e.what());
    }
}

// Whoever should have ended it may be gone, or never have begun.
Routine RequestQueue::WatchOver(std::shared_ptr<UIRequest> request) {
    while (!request->IsDone && !request->IsLost()) co_await NextFrame();
    if (!request->IsDone) request->Complete();
}

void RequestQueue::Clear() {
    _host.StopAllRoutines();
    _running.reset();
    if (_currentRequest) _currentRequest->SetDone();
    _currentRequest = nullptr;
    for (const auto& request : std::exchange(_requests, {})) request->SetDone();
}
