// The base of all models: a model keeps what the client knows of one feature, sends its requests and handles what the
// server answers. DataAccess makes each of them once and keeps it for the whole run.
//
//     void MailModel::InitAddTocHandler() {
//         AddTocHandler<&MailModel::ScMailList>();  // void ScMailList(const SC_MAIL_LIST& message);
//     }
//     void MailModel::CsMailList() { SendTos(CS_MAIL_LIST()); }
//
// A handler that keeps the message, or a record inside it, takes it as const std::shared_ptr<SC_MAIL_LIST>&.
#pragma once

#include "net/toc_handler.h"

class BaseModel {
public:
    BaseModel() = default;
    BaseModel(const BaseModel&) = delete;
    BaseModel& operator=(const BaseModel&) = delete;
    virtual ~BaseModel() = default;

    virtual void InitAddTocHandler() {}  // once, when the model is made
    virtual void InitData() {}           // a player has begun to play
    virtual void Clear() {}              // back to the begin screen: nothing of the player remains

protected:
    // Several models may handle one message; they get it in the order in which they were made.
    template <auto Method>
    void AddTocHandler() {
        using Model = typename TocMethod<decltype(Method)>::Class;
        AddTocHandler(TocMethod<decltype(Method)>::Type(), BindToc<Method>(static_cast<Model*>(this)));
    }
    static void AddTocHandler(MessageType type, const TocHandler& handler);

    static void SendTos(const google::protobuf::Message& message);
};
