// The base of all models: a model keeps what the client knows of one feature, sends its requests and handles what the
// server answers. DataAccess makes each of them once and keeps it for the whole run.
#pragma once

namespace google::protobuf {
class Message;
}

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
    static void SendTos(const google::protobuf::Message& message);
};
