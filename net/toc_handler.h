// What handles a message from the server: a callback that gets any message, and methods that get the one they ask for.
//
//     NetManager::Instance->AddHandler(SC_GM::descriptor(), BindToc<&GMToolsUI::ScGm>(this));
#pragma once

#include <memory>
#include <type_traits>

#include "engine/base/callback.h"
#include "proto/proto_dic.h"

using TocHandler = eng::Callback<const std::shared_ptr<google::protobuf::Message>&>;

// Takes a handler method apart: its class, and the message that it gets by reference or as a shared pointer.
template <class Method>
struct TocMethod;
template <class C, class Argument>
struct TocMethod<void (C::*)(Argument)> {
    using Class = C;

    template <class T>
    struct Content {
        using Message = T;
        static T& Get(const std::shared_ptr<T>& message) { return *message; }
    };
    template <class T>
    struct Content<std::shared_ptr<T>> {
        using Message = T;
        static const std::shared_ptr<T>& Get(const std::shared_ptr<T>& message) { return message; }
    };
    using Taken = Content<std::remove_cvref_t<Argument>>;
    using Message = typename Taken::Message;

    static MessageType Type() { return Message::descriptor(); }
};

// Ends with the object when that is a component.
template <auto Method, class T>
TocHandler BindToc(T* object) {
    using Parts = TocMethod<decltype(Method)>;
    const auto call = [object](const std::shared_ptr<google::protobuf::Message>& message) {
        (object->*Method)(Parts::Taken::Get(std::static_pointer_cast<typename Parts::Message>(message)));
    };
    if constexpr (std::is_base_of_v<eng::Object, T>) {
        return TocHandler(object, call);
    } else {
        return TocHandler(call);
    }
}
