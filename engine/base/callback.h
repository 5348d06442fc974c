// Callbacks with identity. Two are equal when object and method are equal; a lambda equals only its copies.
//
//     list->onPick.Add(Bind<&RankingUI::Choose>(this));    // ends with this component
//     After(0.5f, Callback<>(this, [=] { ShowHint(); }));  // a lambda with an owner
//     After(0.5f, [] { CleanUp(); });                      // no owner: always runs
#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/base/owner.h"

namespace eng {

struct CallbackBody {
    Owner owner;
    const void* target = nullptr;    // the object whose method it is
    const void* key = nullptr;       // which method, function or lambda
    std::string_view function = "";  // as the compiler spells it
    virtual ~CallbackBody() = default;
};

// The method's name ("OnTap") and its signature ("void RankingUI::OnTap(int)") for log lines.
std::string CallbackName(const CallbackBody* body);
std::string CallbackSignature(const CallbackBody* body);

// Logs the error that is being handled as one of this callback. Only inside a catch block.
void LogCallbackError(const CallbackBody* body);

namespace detail {
// Takes the body over. With make_shared each lambda and method would add fifty functions for the compiler to make.
std::shared_ptr<CallbackBody> Share(CallbackBody* body);
// A method and its object are the same through whichever class they were bound.
template <auto Method>
inline char s_MethodKey = 0;
template <class C, class M>
const void* PartWith(M C::*, const std::type_identity_t<C>* object) {
    return object;
}
}  // namespace detail

template <class... A>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class F>
    requires(std::invocable<F&, A...> && !std::same_as<std::remove_cvref_t<F>, Callback>) Callback(F function)
        : Callback(Owner(), std::move(function)) {}
    template <class F>
    requires std::invocable<F&, A...> Callback(Owner owner, F function) {
        if constexpr (std::is_pointer_v<F>) {
            if (!function) return;
        }
        auto* body = new FunctionBody<F>(std::move(function));
        m_Body = detail::Share(body);
        body->owner = owner;
        if constexpr (std::is_pointer_v<F>) {
            body->key = reinterpret_cast<const void*>(body->call);
        } else {
            body->key = body;
        }
    }

    template <auto Method, class T>
    static Callback Bound(T* object) {
        auto* body = new MethodBody<Method, T>;
        Callback made;
        made.m_Body = detail::Share(body);
        if constexpr (std::is_base_of_v<Object, T>) {
            body->owner = Owner(object);
        } else if constexpr (std::is_polymorphic_v<T> && !std::is_final_v<T>) {
            body->owner = Owner(dynamic_cast<const Object*>(object));  // an interface of a component
        }
        body->target = detail::PartWith(Method, object);
        body->object = object;
        body->key = &detail::s_MethodKey<Method>;
        body->function = MethodBody<Method, T>::Name();
        return made;
    }

    explicit operator bool() const { return m_Body != nullptr; }

    // Does nothing when it is empty or its owner is gone. Errors reach the caller; see CallSafely.
    void operator()(A... arguments) const {
        if (!m_Body || m_Body->owner.Gone()) return;
        const std::shared_ptr<CallbackBody> running = m_Body;  // the callback may be replaced while it runs
        static_cast<Body&>(*running).Run(std::forward<A>(arguments)...);
    }

    // Logs an error instead of passing it on. Answers whether the call went well.
    bool CallSafely(A... arguments) const {
        const std::shared_ptr<CallbackBody> running = m_Body;
        try {
            operator()(std::forward<A>(arguments)...);
            return true;
        } catch (...) {
            LogCallbackError(running.get());
            return false;
        }
    }

    Owner GetOwner() const { return m_Body ? m_Body->owner : Owner(); }
    bool Gone() const { return GetOwner().Gone(); }
    std::string Name() const { return CallbackName(m_Body.get()); }
    std::string Signature() const { return CallbackSignature(m_Body.get()); }

    bool operator==(const Callback& other) const {
        if (!m_Body || !other.m_Body) return m_Body == other.m_Body;
        return m_Body->key == other.m_Body->key && m_Body->target == other.m_Body->target &&
               m_Body->owner == other.m_Body->owner;
    }

private:
    struct Body : CallbackBody {
        virtual void Run(A... arguments) = 0;
    };

    template <class F>
    struct FunctionBody final : Body {
        explicit FunctionBody(F function) : call(std::move(function)) {}
        void Run(A... arguments) override { call(std::forward<A>(arguments)...); }
        F call;
    };

    template <auto Method, class T>
    struct MethodBody final : Body {
        void Run(A... arguments) override { (object->*Method)(std::forward<A>(arguments)...); }
        static std::string_view Name() { return __PRETTY_FUNCTION__; }
        T* object = nullptr;
    };

    std::shared_ptr<CallbackBody> m_Body;
};

namespace detail {
template <class C, class R, class... A>
Callback<A...> CallbackFor(R (C::*)(A...));
template <class C, class R, class... A>
Callback<A...> CallbackFor(R (C::*)(A...) const);
}  // namespace detail

// The call goes through the virtual slot. A component or node is the owner of its callbacks; any other object has to
// outlive them or bind them to its Lifetime.
template <auto Method, class T>
auto Bind(T* object) {
    return decltype(detail::CallbackFor(Method))::template Bound<Method>(object);
}

}  // namespace eng
