/*
 * Turns the function text that a callback's body carries into a name for log lines, and reports
 * the error in flight under it. Both naming functions work on the same cut of that text: a null
 * body gives empty text, and a body without a method in its text is called "lambda".
 */
#include "engine/base/callback.h"

#include <exception>

#include "engine/base/caught_errors.h"
#include "engine/base/log.h"

namespace eng {
namespace {

// The compiler's text ends in "Method = &eng::Form::OnTap; T = …" for a bound method.
std::string_view MethodIn(std::string_view function) {
    const size_t start = function.find("Method = ");
    if (start == std::string_view::npos) return {};
    function.remove_prefix(start + 9);
    return function.substr(0, function.find_first_of(";]"));
}

}  // namespace

std::shared_ptr<CallbackBody> detail::Share(CallbackBody* body) {
    return std::shared_ptr<CallbackBody>(body);
}

std::string CallbackName(const CallbackBody* body) {
    if (!body) return "";
    const std::string_view method = MethodIn(body->function);
    if (method.empty()) return "lambda";
    const size_t colon = method.rfind("::");
    std::string name(colon == std::string_view::npos ? method : method.substr(colon + 2));
    // A method spelled in parentheses leaves its closing one at the end: "OnTap)" becomes "OnTap".
    while (!name.empty() && (name.back() == ')' || name.back() == ' '))
        name.pop_back();
    return name;
}

std::string CallbackSignature(const CallbackBody* body) {
    if (!body) return "";
    std::string_view method = MethodIn(body->function);
    if (method.empty()) return "lambda";
    // Drops the outer pair of parentheses: "(void A::B(int))" becomes "void A::B(int)".
    if (method.front() == '(') method = method.substr(1, method.rfind(')') - 1);
    if (method.front() == '&') method.remove_prefix(1);
    return std::string(method);
}

void LogCallbackError(const CallbackBody* body) {
    std::string who = CallbackSignature(body);
    if (body) {
        if (const Object* owner = FindObject(body->owner.Id())) who += " of " + owner->Describe();
    }
    try {
        // A bare throw raises the error being handled once more, so that the handlers below can
        // sort it by type. With no error in flight it would end the process through
        // std::terminate.
        throw;
    } catch (const std::exception& error) {
        ReportCaughtError(Format("{}: {}", who, error.what()));
    } catch (...) {
        ReportCaughtError(who + ": unknown error");
    }
}

}  // namespace eng
