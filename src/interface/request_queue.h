#pragma once

#include "engine/objects/component.h"
#include "interface/interface_request_handler.h"

#include <map>

// Carries out requests one at a time, the most urgent first, a frame apart at least. A batch stays together and
// is as urgent as its first request; among equals the earlier one comes first. Whatever goes wrong with one of
// them, it ends and the others have their turn.
class RequestQueue {
public:
    explicit RequestQueue(Component& host) : _host(host) {}

    // The lower the priority, the more urgent.
    void Add(const std::string& id, int priority, std::unique_ptr<InterfaceRequestHandler> handler);

    void Push(UIRequests batch);                                 // begins within the call if nothing else runs
    void ExecuteNow(const std::shared_ptr<UIRequest>& request);  // beside the queue
    void Clear();                                                // nobody is told

    int Size() const { return static_cast<int>(_requests.size()); }  // that wait
    const UIRequest* Current() const { return _currentRequest.get(); }
    bool HasMostUrgent() const;

private:
    struct Way {
        int priority;
        std::unique_ptr<InterfaceRequestHandler> handler;
    };
    int PriorityOf(const UIRequest& request) const;
    Routine ExecuteRequests();
    void Execute(UIRequest& request);
    static Routine WatchOver(std::shared_ptr<UIRequest> request);

    Component& _host;
    std::map<std::string, Way> _container;
    UIRequests _requests;
    std::shared_ptr<UIRequest> _currentRequest;
    std::weak_ptr<void> _running;  // the loop that carries them out
};
